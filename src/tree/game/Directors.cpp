/*
 * Gives the game state, player state, option and director types their descriptions. Each body is
 * empty, so a field added to one of these types stays undescribed until it is listed here.
 */
#include "tree/game/Directors.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(GameStateBranch) {}
ZORVAN_DESCRIBE(GameStateLeaf) {}
ZORVAN_DESCRIBE(PlayerStateRootBranch) {}
ZORVAN_DESCRIBE(PlayerStateBranch) {}
ZORVAN_DESCRIBE(PlayerStateLeaf) {}
ZORVAN_DESCRIBE(OptionLeaf) {}
ZORVAN_DESCRIBE(RoleDirectorLeaf) {}
ZORVAN_DESCRIBE(ItemDirectorLeaf) {}
ZORVAN_DESCRIBE(GadgetDirectorLeaf) {}
ZORVAN_DESCRIBE(RoleDirectorBranch) {}
ZORVAN_DESCRIBE(ItemDirectorBranch) {}
ZORVAN_DESCRIBE(GadgetDirectorBranch) {}
ZORVAN_DESCRIBE(RoleDirectorConcreteBranch) {}
ZORVAN_DESCRIBE(ItemDirectorConcreteBranch) {}
ZORVAN_DESCRIBE(GadgetDirectorConcreteBranch) {}

} // namespace Zorvan::Game
