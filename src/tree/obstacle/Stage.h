#pragma once

#include "tree/obstacle/Maze.h"

namespace Zorvan::Game {

/// Base class for the root branches of stages and rooms.
class StageBranch : public MazeBranch {
    ZORVAN_CLASS(StageBranch, MazeBranch)
};

/// Base class for the leaves of stages.
class StageLeaf : public MazeLeaf {
    ZORVAN_CLASS(StageLeaf, MazeLeaf)
};

} // namespace Zorvan::Game
