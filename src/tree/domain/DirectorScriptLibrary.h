#pragma once

#include "tree/base/Names.h"

namespace Zorvan::Game {

class GameModeRootBranch;
class HUDLeaf;
class PlayerControllerRootBranch;

/// Finds who and what plays in the current scene. Everything is null while there is no game mode.
class DirectorScriptLibrary {
public:
    static GameModeRootBranch* GetGameMode();
    static RolePawn* GetPlayerPawn();
    static PlayerControllerRootBranch* GetPlayerController();
    static HUDLeaf* GetHUD();
};

} // namespace Zorvan::Game
