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
    /// Registers the single instance, which survives scene loads.
    void Edit() override;
    virtual void Init(FProbe* probe = nullptr) {}
    /// Tells the shaders the time that goes on while the game is paused.
    void OnFrame() override;

    static GameInstanceRootBranch* Get();

    EngineConfigAsset* GetEngineConfig() const;
    GameModeRootBranch* GetGameMode() const;
    void SetGameMode(GameModeRootBranch* value);
    ClassPoolLeaf* classPoolLeaf = New<ClassPoolLeaf>();

private:
    Ptr<EngineConfigAsset> engineConfig;
    Ptr<GameModeRootBranch> gameModeBranch;
};

} // namespace Zorvan::Game
