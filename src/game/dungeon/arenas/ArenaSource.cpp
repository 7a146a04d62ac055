/*
 * Turns arena descriptions from content into arena leaves. Loading fills in missing names, and
 * CreateMaze then asks the subclass for a leaf, links it to its stage and data, and constructs it.
 */
#include "game/dungeon/arenas/ArenaSource.h"

#include "engine/core/Describe.h"
#include "game/dungeon/arenas/DungeonArena.h"
#include "game/dungeon/stages/DungeonStage.h"
#include "game/items/descriptions/AutoFillDescription.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(DungeonArenaMiscAsset, symbol);
ZORVAN_RECORD(FDungeonArenaData, roomReference);
ZORVAN_DESCRIBE(DungeonArenaSourceBranch) {
    ZORVAN_OPTIONAL(arena, mazeName);
    type.Main("arena");
}
ZORVAN_REGISTER(FightArenaSourceBranch, LootArenaSourceBranch);
ZORVAN_FIELDS(DungeonArenaChunk, arenaSource);

void DungeonArenaMiscAsset::OnLoaded() {
    DataAsset::OnLoaded();
    if (symbol.empty()) symbol = AutoFillDescriptionLibrary::GenerateName("ArenaMisc", GetName());
}

void DungeonArenaSourceBranch::OnFieldsRead() {
    MazeSourceBranch::OnFieldsRead();
    // A name set in content is kept. The fallback depends on the node's name, so renaming the node
    // changes the name used in saved games.
    if (mazeName.empty()) mazeName = AutoFillDescriptionLibrary::GenerateName("Arena", GetNode().name);
}

MazeLeaf* DungeonArenaSourceBranch::CreateMaze(MazeLeaf* asking, FProbe*) {
    DungeonArenaLeaf* leaf = NewArena();
    if (!leaf) return nullptr;
    // The stage and the data are set before ConstructLeaf, so that they are available while the
    // arena is constructed.
    leaf->stagePtr = Cast<DungeonStageLeaf>(asking);
    Assign(*leaf);
    asking->ConstructLeaf(leaf);
    return leaf;
}

void DungeonArenaSourceBranch::Assign(DungeonArenaLeaf& leaf) {
    arena.sourceBranch = this;
    leaf.SetData(&arena);
}

void DungeonArenaChunk::DataLoaded() {
    MazeObstacle::DataLoaded();
    if (arenaSource) arenaSource->LoadData();
}

} // namespace Zorvan::Game
