/*
 * Registers the three director branches and their concrete variants; the leaves are not in the
 * list.
 */
#include "tree/domain/Directors.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(RoleDirectorBranch, ItemDirectorBranch, GadgetDirectorBranch, RoleDirectorConcreteBranch,
                ItemDirectorConcreteBranch, GadgetDirectorConcreteBranch);

} // namespace Zorvan::Game
