/*
 * Registers the two branch classes for player state, which add no behaviour.
 */
#include "tree/domain/PlayerState.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(PlayerStateRootBranch, PlayerStateBranch);

} // namespace Zorvan::Game
