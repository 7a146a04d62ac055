#pragma once

#include "tree/base/SkillBranch.h"
#include "tree/base/SkillLeaf.h"
#include "tree/obstacle/Obstacle.h"

namespace Zorvan::Game {

class MazeObstacle;

/// The root branch of a structure in a scene, such as a room, a stage or the pool of parked objects.
class MazeBranch : public SkillRootBranch {
    ZORVAN_CLASS(MazeBranch, SkillRootBranch)
public:
    Ptr<MazeObstacle> mazeObstacle; ///< The chunk of this structure. Null until the structure is constructed.
};

/// The behaviour of a structure in a scene, such as a room or a stage.
class MazeLeaf : public SkillLeaf {
    ZORVAN_CLASS(MazeLeaf, SkillLeaf)
};

/// The top component of a structure that stands in a scene from the start, such as a room. It constructs itself.
class MazeObstacle : public Obstacle {
    ZORVAN_CLASS(MazeObstacle, Obstacle)
public:
    void OnConstruction() override;
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    /// Searches the branches for the root branch. Called once, when the object is created.
    virtual MazeBranch* GetMazeRootBranch() const { return GetNode().GetBelow<MazeBranch>(); }
    MazeBranch* GetMazeRoot() const { return mazeRootBranch; }

private:
    Ptr<MazeBranch> mazeRootBranch;
};

/// Base class for components that create a MazeLeaf, which is the behaviour of a structure such as a room or a stage.
class MazeSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(MazeSourceBranch, SkillSourceBranch)
public:
    virtual MazeLeaf* CreateMaze(MazeLeaf* leaf, FProbe* probe) { return nullptr; }
    template<class T> T* GetMaze(MazeLeaf* leaf, FProbe* probe) { return Cast<T>(CreateMaze(leaf, probe)); }
};

} // namespace Zorvan::Game
