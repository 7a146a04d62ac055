/*
 * Looks up the main objects of the scene anew on each call and stores nothing, so the results
 * follow a change of game mode. The pawn and the HUD are read from the game mode.
 */
#include "tree/domain/DirectorScriptLibrary.h"

#include "tree/domain/GameModeRoot.h"
#include "tree/domain/PlayerController.h"

namespace Zorvan::Game {

GameModeRootBranch* DirectorScriptLibrary::GetGameMode() { return GameModeRootBranch::Get(); }

RolePawn* DirectorScriptLibrary::GetPlayerPawn() {
    GameModeRootBranch* gameMode = GetGameMode();
    return gameMode ? gameMode->GetPlayerPawn() : nullptr;
}

PlayerControllerRootBranch* DirectorScriptLibrary::GetPlayerController() { return PlayerControllerRootBranch::Get(); }

HUDLeaf* DirectorScriptLibrary::GetHUD() {
    GameModeRootBranch* gameMode = GetGameMode();
    return gameMode ? gameMode->hudPtr : nullptr;
}

} // namespace Zorvan::Game
