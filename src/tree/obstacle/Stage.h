#pragma once

#include "tree/obstacle/Maze.h"

namespace Zorvan::Game {

/// The base of the roots of the game's stages and rooms.
class StageBranch : public MazeBranch {
    ZORVAN_CLASS(StageBranch, MazeBranch)
};

/// The base of the game's stages.
class StageLeaf : public MazeLeaf {
    ZORVAN_CLASS(StageLeaf, MazeLeaf)
};

} // namespace Zorvan::Game
