#pragma once

#include "tree/base/Chunk.h"
#include "tree/base/ClassPool.h"

namespace Zorvan::Game {

class EngineConfigAsset;
class GameModeRootBranch;

/// The root of everything that lives as long as the program, such as the class pool and the configuration. There is
/// only one. The EngineModule of the first scene creates it.
class GameInstanceRootBranch : public Branch {
    ZORVAN_CLASS(GameInstanceRootBranch, Branch)
public:
    ClassPoolLeaf* classPoolLeaf = New<ClassPoolLeaf>();
    Ptr<GameModeRootBranch> gameModeBranch; ///< The game mode of the current scene.

    /// Makes this object the global instance and keeps it when other scenes are loaded. Does nothing if there is
    /// already an instance.
    void Edit() override;
    virtual void Init(FProbe* probe = nullptr) {}
    /// Updates the shaders' clock, which keeps running while the game is paused.
    void OnFrame() override;

    EngineConfigAsset* GetEngineConfig() const;
    /// Returns the global instance, or null in tools and small tests that have none.
    static GameInstanceRootBranch* Get();

private:
    Ptr<EngineConfigAsset> engineConfig;
};

} // namespace Zorvan::Game
