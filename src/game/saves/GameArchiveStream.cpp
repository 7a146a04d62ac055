/*
 * Stamps save contents with the version from the game's configuration, or leaves the version as it
 * is if there is no configuration.
 */
#include "game/saves/GameArchiveStream.h"

#include "engine/core/Describe.h"
#include "game/shell/GameConfig.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(GameArchiveStreamLeaf, version);

void GameArchiveStreamLeaf::Construct() {
    ArchiveStream::Construct();
    if (const GameConfigAsset* config = GameConfigAsset::Get()) version = config->archiveVersion;
}

} // namespace Zorvan::Game
