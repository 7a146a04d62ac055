#include "tree/domain/Directors.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(GameStateBranch, PlayerStateRootBranch, PlayerStateBranch, RoleDirectorBranch, ItemDirectorBranch,
                GadgetDirectorBranch, RoleDirectorConcreteBranch, ItemDirectorConcreteBranch,
                GadgetDirectorConcreteBranch);

} // namespace Zorvan::Game
