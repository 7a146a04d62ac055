#pragma once

#include "tree/base/SkillBranch.h"
#include "tree/base/SkillLeaf.h"
#include "tree/obstacle/Obstacle.h"

namespace Zorvan::Game {

class MazeObstacle;

/// The root of a placed structure: a room, a stage, the pool of a scene.
class MazeBranch : public SkillRootBranch {
    ZORVAN_CLASS(MazeBranch, SkillRootBranch)
public:
    Ptr<MazeObstacle> mazeObstacle; ///< The chunk of the structure, once it is constructed.
};

/// Is the heart of a placed structure: it says what the structure is and does.
class MazeLeaf : public SkillLeaf {
    ZORVAN_CLASS(MazeLeaf, SkillLeaf)
};

/// The object of a structure that stands in a scene from the start. It constructs itself there.
class MazeObstacle : public Obstacle {
    ZORVAN_CLASS(MazeObstacle, Obstacle)
public:
    void OnConstruction() override;
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    /// Finds the root among the branches, once, when the object is created.
    virtual MazeBranch* GetMazeRootBranch() const { return GetNode().GetBelow<MazeBranch>(); }
    MazeBranch* GetMazeRoot() const { return mazeRootBranch; }

private:
    Ptr<MazeBranch> mazeRootBranch;
};

/// The base of the sources that make maze leaves for leaves that ask.
class MazeSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(MazeSourceBranch, SkillSourceBranch)
public:
    virtual MazeLeaf* CreateMaze(MazeLeaf* leaf, FProbe* probe) { return nullptr; }
    template<class T> T* GetMaze(MazeLeaf* leaf, FProbe* probe) { return Cast<T>(CreateMaze(leaf, probe)); }
};

} // namespace Zorvan::Game
