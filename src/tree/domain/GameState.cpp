/*
 * Registers the state branch; the state leaf is not listed.
 */
#include "tree/domain/GameState.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(GameStateBranch);

} // namespace Zorvan::Game
