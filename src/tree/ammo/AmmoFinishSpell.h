#pragma once

#include "tree/spell/IntentSpell.h"

namespace Zorvan::Game {

/// Ends the ammo on whose behalf it is played.
class AmmoFinishSpellLeaf : public IntentSpellLeaf {
    ZORVAN_CLASS(AmmoFinishSpellLeaf, IntentSpellLeaf)
public:
    void Play(FProbe* probe) override;
};

/// Makes spells that end the ammo on whose behalf they are played.
class AmmoFinishSpellSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(AmmoFinishSpellSourceBranch, SpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
};

} // namespace Zorvan::Game
