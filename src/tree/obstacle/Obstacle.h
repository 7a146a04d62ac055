#pragma once

#include "tree/pool/SpawnableChunk.h"

namespace Zorvan::Game {

/// The base of the objects of a level that are no roles.
class Obstacle : public SpawnableChunk {
    ZORVAN_CLASS(Obstacle, SpawnableChunk)
};

} // namespace Zorvan::Game
