/*
 * Looks up the game mode, the player's pawn, the controller and the HUD, and converts and divides
 * numbers. The pawn and the HUD are reached through the game mode, so both are null without one.
 */
#include "tree/base/ScriptLibraries.h"

#include "tree/game/GameModeRoot.h"
#include "tree/game/PlayerController.h"

namespace Zorvan::Game {

GameModeRootBranch* DirectorScriptLibrary::GetGameMode() { return GameModeRootBranch::Get(); }

RolePawn* DirectorScriptLibrary::GetPlayerPawn() {
    GameModeRootBranch* gameMode = GetGameMode();
    return gameMode ? gameMode->GetPlayerPawn() : nullptr;
}

PlayerControllerRootBranch* DirectorScriptLibrary::GetPlayerController() { return PlayerControllerRootBranch::Get(); }

HUDLeaf* DirectorScriptLibrary::GetHUD() {
    GameModeRootBranch* gameMode = GetGameMode();
    return gameMode ? gameMode->GetHud() : nullptr;
}

int DigitScriptLibrary::FloatToFixed(float value) {
    const double rounded = std::nearbyint(static_cast<double>(value * 1000.0f));
    constexpr double lowest = std::numeric_limits<int>::min(), highest = std::numeric_limits<int>::max();
    // NaN is caught first because clamp would let it through to the cast. An input of 3e9 is
    // clamped to 2147483647.
    return std::isnan(rounded) ? 0 : static_cast<int>(std::clamp(rounded, lowest, highest));
}

int DigitScriptLibrary::Modulo(int a, int b) {
    const int rest = b == 0 ? a : b == -1 ? 0 : a % b;
    return rest < 0 ? rest + b : rest;
}

} // namespace Zorvan::Game
