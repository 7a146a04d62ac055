#pragma once

#include "tree/spell/Spell.h"

namespace Zorvan::Game {

/// The base of spells that hand something out, and of their branches.
class ProviderSpellLeaf : public SpellLeaf {
    ZORVAN_CLASS(ProviderSpellLeaf, SpellLeaf)
};
class ProviderBranch : public SpellBranch {
    ZORVAN_CLASS(ProviderBranch, SpellBranch)
};

/// Hands something out by itself, without a leaf.
class ProviderSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(ProviderSourceBranch, SpellSourceBranch)
public:
    virtual void Provide(FProbe* probe) {}
};

} // namespace Zorvan::Game
