#include "tree/obstacle/Obstacle.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(Obstacle, MazeObstacle, MazeBranch, StageBranch, ArenaBranch, MazeSourceBranch);

MazeObstacle* MazeBranch::GetMazeObstacle() const { return mazeObstacle; }
void MazeBranch::SetMazeObstacle(MazeObstacle* value) { mazeObstacle = value; }

void MazeObstacle::OnConstruction() {
    Obstacle::OnConstruction();
    mazeRootBranch = GetMazeRootBranch();
    Construct();
}

void MazeObstacle::Construct() {
    Obstacle::Construct();
    if (mazeRootBranch) mazeRootBranch->SetMazeObstacle(this);
    ConstructBranches(mazeRootBranch);
}

void MazeObstacle::Init(FProbe* probe) {
    Obstacle::Init(probe);
    InitBranches(probe);
}

} // namespace Zorvan::Game
