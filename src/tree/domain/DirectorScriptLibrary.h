#pragma once

#include "tree/base/Names.h"

namespace Zorvan::Game {

class GameModeRootBranch;
class HUDLeaf;
class PlayerControllerRootBranch;

/// Returns the main objects of the current scene, such as the player's pawn. All functions return null while there is
/// no game mode.
class DirectorScriptLibrary {
public:
    static GameModeRootBranch* GetGameMode();
    static RolePawn* GetPlayerPawn();
    static PlayerControllerRootBranch* GetPlayerController();
    static HUDLeaf* GetHUD();
};

} // namespace Zorvan::Game
