#pragma once

#include "tree/base/Chunk.h"
#include "tree/base/ClassPool.h"

namespace Zorvan::Game {

class EngineConfigAsset;
class GameModeRootBranch;

/// The root of what lives as long as the program: the class pool, the configuration and all that the game adds. There
/// is one, made by the engine module of the first scene.
class GameInstanceRootBranch : public Branch {
    ZORVAN_CLASS(GameInstanceRootBranch, Branch)
public:
    ClassPoolLeaf* classPoolLeaf = New<ClassPoolLeaf>();
    Ptr<GameModeRootBranch> gameModeBranch; ///< The game mode of the current scene.

    /// Makes this the one instance, which survives scene loads, unless there is one already.
    void Edit() override;
    virtual void Init(FProbe* probe = nullptr) {}
    /// Tells the shaders the time that goes on while the game is paused.
    void OnFrame() override;

    EngineConfigAsset* GetEngineConfig() const;
    /// Returns the one instance, or null in tools and small tests that have none.
    static GameInstanceRootBranch* Get();

private:
    Ptr<EngineConfigAsset> engineConfig;
};

} // namespace Zorvan::Game
