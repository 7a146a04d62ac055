#pragma once

#include "tree/spell/Spell.h"

namespace Zorvan::Game {

/// Base class for spells that give something to the hero. Nothing uses it.
class ProviderSpellLeaf : public SpellLeaf {
    ZORVAN_CLASS(ProviderSpellLeaf, SpellLeaf)
};

/// Base class for components that hold a spell which gives something to the hero.
class ProviderBranch : public SpellBranch {
    ZORVAN_CLASS(ProviderBranch, SpellBranch)
};

/// Base class for components that give something to the hero, such as health, without creating a spell leaf.
class ProviderSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(ProviderSourceBranch, SpellSourceBranch)
public:
    virtual void Provide(FProbe* probe) {}
};

} // namespace Zorvan::Game
