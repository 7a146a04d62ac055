#pragma once

#include "engine/scene/Component.h"
#include "tree/base/Names.h"

namespace Zorvan::Game {

class GameInstanceRootBranch;
class GameModeRootBranch;

/// Stands in every scene and starts the game in it: the first one makes the game instance from its template, and each
/// hands the game mode of its scene over to the instance.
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
