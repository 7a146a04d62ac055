#pragma once

#include "earlier/Forward.h"
#include "game/shell/GameSystem.h"

namespace Zorvan::Game::Earlier {

/// Pauses the game for the given window if isHeld is true, and ends that pause if isHeld is false. Does nothing if
/// there is no GameSystem.
inline void HoldGame(const Component& window, bool isHeld) {
    GameSystem* game = GameSystem::Get();
    if (!game) return;
    if (isHeld)
        game->Pause(&window);
    else
        game->Resume(&window);
}

} // namespace Zorvan::Game::Earlier
