/*
 * Adapts the loot arena to the start of a stage. Its chests come from one cluster that is looked
 * up directly, without the iterator of the base class, so LootFinished goes straight to the gate
 * instead of looking for another round.
 */
#include "game/dungeon/arenas/LobbyArena.h"

#include "engine/core/Describe.h"
#include "game/dungeon/arenas/RewardArena.h"
#include "game/dungeon/directors/ChestDirector.h"
#include "game/dungeon/directors/GateDirector.h"
#include "game/dungeon/stages/DungeonStage.h"
#include "game/dungeon/stages/StageTable.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(LobbyArenaSourceBranch, startEffectSource);
ZORVAN_FIELDS(LobbyArenaMiscAsset, reward);

void LobbyArenaLeaf::Construct() {
    LootArenaLeaf::Construct();
    ConstructStartEffect(true);
}

void LobbyArenaLeaf::Start(FProbe* probe) {
    LootArenaLeaf::Start(probe);
    PlayBackgroundMusic();
}

void LobbyArenaLeaf::GenerateNext(FProbe* probe) {
    LootArenaLeaf::GenerateNext(probe);
    stagePtr->GenerateNextArenas(nextArenaList, 1, probe);
    // Must come after the list is filled, because it walks the list and records it for the save.
    GenerateNextAffixes(probe);
}

void LobbyArenaLeaf::GenerateChests(FProbe* probe) {
    ChestClusterSourceAsset* source = DungeonStageTableAsset::GetCommon().GetChestCluster(GetClusterCategory());
    // Without a cluster for this category, the lobby counts as looted. Otherwise no gate would
    // appear.
    if (!source) return LootFinished(probe);
    ChestDirectorLeaf::Get()->Generate(source->CreateChestCluster(this, probe), 2, probe);
}

void LobbyArenaLeaf::LootFinished(FProbe* probe) { GateDirectorLeaf::Get()->Generate(this, probe); }

RewardArenaMiscAsset* LobbyArenaLeaf::GetRewardMisc() const {
    const auto* misc = Cast<LobbyArenaMiscAsset>(GetMisc());
    // Null is harmless for the number of rounds, because GetLootCount ignores the order here.
    return misc ? misc->reward.Get() : nullptr;
}

DungeonArenaLeaf* LobbyArenaSourceBranch::NewArena() { return New<LobbyArenaLeaf>(); }

DungeonArenaMiscAsset* LobbyArenaSourceBranch::GetMisc() const {
    return DungeonStageTableAsset::GetCommon().lobbyArenaMiscAsset;
}

} // namespace Zorvan::Game
