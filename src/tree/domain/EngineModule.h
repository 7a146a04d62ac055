#pragma once

#include "engine/scene/Component.h"
#include "tree/base/Names.h"

namespace Zorvan::Game {

class GameInstanceRootBranch;
class GameModeRootBranch;

/// Starts the game in a scene. Every scene contains one module. The first module creates the game instance from its
/// template, and each module passes the game mode of its scene to the instance.
class EngineModule : public Component {
    ZORVAN_CLASS(EngineModule, Component)
public:
    void OnCreate() override;
    void OnStart() override;
    void OnQuit() override;

private:
    Ptr<GameInstanceRootBranch> gameInstance;
    Ptr<GameModeRootBranch> gameMode;
};

} // namespace Zorvan::Game
