#pragma once

#include "tree/spell/Spell.h"

namespace Zorvan::Game {

/// Base class for components that hold a spell which is charged up.
class ChargeBranch : public SpellBranch {
    ZORVAN_CLASS(ChargeBranch, SpellBranch)
};

} // namespace Zorvan::Game
