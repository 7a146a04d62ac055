/*
 * Finds the current game mode through the first player of the running game, and gives null without
 * a game or players.
 */
#include "framework/actors/GameMode.h"

#include "engine/core/Describe.h"
#include "framework/actors/GameInstance.h"

namespace Zorvan::Runtime {

ZORVAN_FIELDS(GameMode, character, controller);

GameMode* GameMode::GetInstance() {
    const GameInstance* game = GameInstance::GetInstance();
    return game && !game->players.empty() ? game->players[0]->gameMode.Get() : nullptr;
}

} // namespace Zorvan::Runtime
