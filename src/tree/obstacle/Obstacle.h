#pragma once

#include "tree/pool/SpawnableChunk.h"

namespace Zorvan::Game {

/// Base class for the objects of a level that are neither heroes nor enemies, such as chests and rooms.
class Obstacle : public SpawnableChunk {
    ZORVAN_CLASS(Obstacle, SpawnableChunk)
};

} // namespace Zorvan::Game
