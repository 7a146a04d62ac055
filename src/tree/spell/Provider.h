#pragma once

#include "tree/spell/Spell.h"

namespace Zorvan::Game {

/// The base of spells that hand something out.
class ProviderSpellLeaf : public SpellLeaf {
    ZORVAN_CLASS(ProviderSpellLeaf, SpellLeaf)
};

/// The base of the branches of spells that hand something out.
class ProviderBranch : public SpellBranch {
    ZORVAN_CLASS(ProviderBranch, SpellBranch)
};

/// The base of sources that hand something out by themselves, without a leaf.
class ProviderSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(ProviderSourceBranch, SpellSourceBranch)
public:
    virtual void Provide(FProbe* probe) {}
};

} // namespace Zorvan::Game
