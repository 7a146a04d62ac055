#pragma once

#include "tree/spell/Spell.h"

namespace Zorvan::Game {

/// The base of the branches of spells that are charged.
class ChargeBranch : public SpellBranch {
    ZORVAN_CLASS(ChargeBranch, SpellBranch)
};

} // namespace Zorvan::Game
