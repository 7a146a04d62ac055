#pragma once

#include "tree/spell/Spell.h"

namespace Zorvan::Game {

class BattleRoleBranch;

/// Pushes the role that was hit away from what hit it. Unlike a knock-back it leaves the role in control, so that no
/// pose is broken and no button is lost.
class RecoilLeaf : public SpellLeaf {
    ZORVAN_CLASS(RecoilLeaf, SpellLeaf)
public:
    /// Units, and seconds.
    float distance = 0, duration = 0;

    void Play(FProbe* probe) override;

private:
    Routine Push(BattleRoleBranch& role, Vec2 direction) const;
};

/// Makes a recoil for the hook of a role that is hurt.
class RecoilSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(RecoilSourceBranch, SpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    float distance = 0.3f, duration = 0.08f;
};

} // namespace Zorvan::Game
