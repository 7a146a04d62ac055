#include "tree/obstacle/Maze.h"

#include "engine/core/Assert.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(MazeObstacle, MazeBranch, MazeSourceBranch);

void MazeObstacle::OnConstruction() {
    Obstacle::OnConstruction();
    mazeRootBranch = GetMazeRootBranch();
    Construct();
}

void MazeObstacle::Construct() {
    Obstacle::Construct();
    // fails if Construct is called twice; OnConstruction calls it, so other code must not
    ZORVAN_ASSERT(!mazeRootBranch || !mazeRootBranch->mazeObstacle);
    if (mazeRootBranch) mazeRootBranch->mazeObstacle = this;
    ConstructBranches(mazeRootBranch);
}

void MazeObstacle::Init(FProbe* probe) {
    Obstacle::Init(probe);
    InitBranches(probe);
}

} // namespace Zorvan::Game
