#pragma once

#include "tree/base/SkillBranch.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class MazeObstacle;

/// The root of a placed structure: a room, a stage, the pool of a scene.
class MazeBranch : public SkillRootBranch {
    ZORVAN_CLASS(MazeBranch, SkillRootBranch)
public:
    MazeObstacle* GetMazeObstacle() const;
    void SetMazeObstacle(MazeObstacle* value);

private:
    Ptr<MazeObstacle> mazeObstacle;
};

/// What a placed structure is and does.
class MazeLeaf : public SkillLeaf {
    ZORVAN_CLASS(MazeLeaf, SkillLeaf)
};

// The game's stages and arenas derive from these.

class StageBranch : public MazeBranch {
    ZORVAN_CLASS(StageBranch, MazeBranch)
};
class StageLeaf : public MazeLeaf {
    ZORVAN_CLASS(StageLeaf, MazeLeaf)
};
class ArenaBranch : public StageBranch {
    ZORVAN_CLASS(ArenaBranch, StageBranch)
};
class ArenaLeaf : public StageLeaf {
    ZORVAN_CLASS(ArenaLeaf, StageLeaf)
};

/// Makes maze leaves for leaves that ask.
class MazeSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(MazeSourceBranch, SkillSourceBranch)
public:
    virtual MazeLeaf* CreateMaze(MazeLeaf* leaf, FProbe* probe) { return nullptr; }
    template<class T> T* GetMaze(MazeLeaf* leaf, FProbe* probe) { return Cast<T>(CreateMaze(leaf, probe)); }
};

} // namespace Zorvan::Game
