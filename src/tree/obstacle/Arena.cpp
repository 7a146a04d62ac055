/*
 * Registers ArenaBranch, a StageBranch with no behaviour of its own.
 */
#include "tree/obstacle/Arena.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(ArenaBranch);

} // namespace Zorvan::Game
