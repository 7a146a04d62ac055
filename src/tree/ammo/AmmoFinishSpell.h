#pragma once

#include "tree/spell/IntentSpell.h"

namespace Zorvan::Game {

/// A spell that ends the ammo that the probe names. That is usually the ammo whose hook plays the spell.
class AmmoFinishSpellLeaf : public IntentSpellLeaf {
    ZORVAN_CLASS(AmmoFinishSpellLeaf, IntentSpellLeaf)
public:
    void Play(FProbe* probe) override;
};

/// Creates spells that end the ammo that the probe names.
class AmmoFinishSpellSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(AmmoFinishSpellSourceBranch, SpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
};

} // namespace Zorvan::Game
