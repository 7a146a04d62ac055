/*
 * Registers StageBranch, a MazeBranch with no behaviour of its own.
 */
#include "tree/obstacle/Stage.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(StageBranch);

} // namespace Zorvan::Game
