#pragma once

#include "tree/obstacle/Maze.h"
#include "tree/pool/SpawnableChunk.h"

namespace Zorvan::Game {

/// The things of a level that are no roles.
class Obstacle : public SpawnableChunk {
    ZORVAN_CLASS(Obstacle, SpawnableChunk)
};

/// A structure that stands in a scene from the start, and constructs itself there.
class MazeObstacle : public Obstacle {
    ZORVAN_CLASS(MazeObstacle, Obstacle)
public:
    void OnConstruction() override;
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    virtual MazeBranch* GetMazeRootBranch() const { return GetNode().GetBelow<MazeBranch>(); }
    MazeBranch* GetMazeRoot() const { return mazeRootBranch; }

private:
    Ptr<MazeBranch> mazeRootBranch;
};

} // namespace Zorvan::Game
