/*
 * Describes the fields of the tables that set the order of arenas in a stage, and draws the kind
 * of arena behind a gate.
 */
#include "game/dungeon/stages/ArenaOrder.h"

#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"
#include "game/dungeon/arenas/ArenaSource.h"
#include "game/dungeon/chests/ChestClusterCategory.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FDungeonArenaGenerationPriority, misc, prior);
ZORVAN_RECORD(FDungeonArenaGenerationData, defines);
ZORVAN_FIELDS(DungeonArenaGenerationTable, arenas);
ZORVAN_RECORD(FDungeonArenaOrderData, arena, chest);
ZORVAN_FIELDS(DungeonArenaOrderTable, orders);

// With the weights 1 and 3, the second kind is drawn in about three of four cases.
DungeonArenaMiscAsset* FDungeonArenaGenerationData::RandMisc() const {
    return CollectionExtention::RandomElement(defines, [](const auto& define) { return define.prior; }).misc;
}

} // namespace Zorvan::Game
