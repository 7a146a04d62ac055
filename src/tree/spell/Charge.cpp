/*
 * Registers ChargeBranch, which adds no behaviour of its own to SpellBranch.
 */
#include "tree/spell/Charge.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(ChargeBranch);

} // namespace Zorvan::Game
