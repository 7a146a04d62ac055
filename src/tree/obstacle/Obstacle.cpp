/*
 * Registers Obstacle, which leaves its behaviour to SpawnableChunk.
 */
#include "tree/obstacle/Obstacle.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(Obstacle);

} // namespace Zorvan::Game
