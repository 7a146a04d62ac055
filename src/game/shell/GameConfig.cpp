/*
 * Describes the fields of the configuration and fetches it through the game system, so callers
 * must expect null while no game system exists.
 */
#include "game/shell/GameConfig.h"

#include "engine/core/Describe.h"
#include "game/shell/GameSystem.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FTelemetrixSetting, appId, endpoint, timeServer);
ZORVAN_FIELDS(GameConfigAsset, archiveVersion, debug, telemetrix, quickStart, innerAccounts);

GameConfigAsset* GameConfigAsset::Get() {
    GameSystem* game = GameSystem::Get();
    return game ? game->GetGameConfigAsset() : nullptr;
}

} // namespace Zorvan::Game
