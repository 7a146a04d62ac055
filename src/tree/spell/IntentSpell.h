#pragma once

#include "tree/spell/Spell.h"

namespace Zorvan::Game {

/// Base class for spells that act on an existing object and do not create a new one.
class IntentSpellLeaf : public SpellLeaf {
    ZORVAN_CLASS(IntentSpellLeaf, SpellLeaf)
};

/// Base class for components that hold an IntentSpellLeaf, a spell that acts on an existing object.
class IntentSpellBranch : public SpellBranch {
    ZORVAN_CLASS(IntentSpellBranch, SpellBranch)
};

} // namespace Zorvan::Game
