#pragma once

#include "tree/spell/Spell.h"

namespace Zorvan::Game {

class BattleRoleBranch;

/// Pushes a role a little away from what has hit it. Unlike a knock-back, it leaves the role in control: no pose is
/// broken off, and no button press is lost.
class RecoilLeaf : public SpellLeaf {
    ZORVAN_CLASS(RecoilLeaf, SpellLeaf)
public:
    /// Units of the push, and the seconds that it takes.
    float distance = 0, duration = 0;

    void Play(FProbe* probe) override;

private:
    Routine Push(BattleRoleBranch& role, Vec2 direction) const;
};

/// Creates the recoil of a role that is hurt.
class RecoilSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(RecoilSourceBranch, SpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    float distance = 0.3f, duration = 0.08f;
};

} // namespace Zorvan::Game
