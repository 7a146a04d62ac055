/*
 * Sets up a structure that stands in a scene: it is constructed as soon as it is created, and Init
 * is passed on to its branches.
 */
#include "tree/obstacle/Maze.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(MazeObstacle, MazeBranch, MazeSourceBranch);

void MazeObstacle::OnConstruction() {
    Obstacle::OnConstruction();
    // Construct links and constructs this branch, so the search must come first.
    mazeRootBranch = GetMazeRootBranch();
    Construct();
}

void MazeObstacle::Construct() {
    Obstacle::Construct();
    if (mazeRootBranch) mazeRootBranch->mazeObstacle = this;
    ConstructBranches(mazeRootBranch);
}

void MazeObstacle::Init(FProbe* probe) {
    Obstacle::Init(probe);
    InitBranches(probe);
}

} // namespace Zorvan::Game
