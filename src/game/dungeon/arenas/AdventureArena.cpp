/*
 * Registers the adventure arena's types, lets its source create the matching leaf, and reads the
 * asset for this kind from the common stage table.
 */
#include "game/dungeon/arenas/AdventureArena.h"

#include "engine/core/Describe.h"
#include "game/dungeon/stages/StageTable.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(AdventureArenaMiscAsset, AdventureArenaSourceBranch);

DungeonArenaLeaf* AdventureArenaSourceBranch::NewArena() { return New<AdventureArenaLeaf>(); }

DungeonArenaMiscAsset* AdventureArenaSourceBranch::GetMisc() const {
    return DungeonStageTableAsset::GetCommon().adventureArenaMiscAsset;
}

} // namespace Zorvan::Game
