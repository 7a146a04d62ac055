#pragma once

#include "tree/spell/Spell.h"

namespace Zorvan::Game {

/// The base of spells that act on something that exists already instead of bringing forth something new.
class IntentSpellLeaf : public SpellLeaf {
    ZORVAN_CLASS(IntentSpellLeaf, SpellLeaf)
};

/// The base of the branches of spells that act on something that exists already.
class IntentSpellBranch : public SpellBranch {
    ZORVAN_CLASS(IntentSpellBranch, SpellBranch)
};

} // namespace Zorvan::Game
