#pragma once

#include "earlier/Forward.h"
#include "game/shell/GameSystem.h"

namespace Zorvan::Game::Earlier {

/// Pauses the game on behalf of a window, or lets go of that pause. A window that is shown by itself has no game.
inline void HoldGame(const Component& window, bool isHeld) {
    GameSystem* game = GameSystem::Get();
    if (!game) return;
    if (isHeld)
        game->Pause(&window);
    else
        game->Resume(&window);
}

} // namespace Zorvan::Game::Earlier
