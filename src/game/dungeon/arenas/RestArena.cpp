/*
 * Runs an arena that gives loot without a fight and saves the run when it has started. Both the
 * rounds of chests and the prices of the services come from one RestArenaMiscAsset, which the
 * arena reaches through the common stage table. The table of rounds depends on the dungeon level,
 * and the base class then works through its iterator.
 */
#include "game/dungeon/arenas/RestArena.h"

#include "engine/core/Describe.h"
#include "game/dungeon/arenas/RewardArena.h"
#include "game/dungeon/chests/ChestConsume.h"
#include "game/dungeon/directors/ChestDirector.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/dungeon/stages/StageTable.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(RestArenaSourceBranch, startEffectSource);
ZORVAN_RECORD(FRestArenaMiscData, junior, senior);
ZORVAN_FIELDS(RestArenaMiscAsset, rest, reward);

void RestArenaLeaf::Construct() {
    LootArenaLeaf::Construct();
    rerollConsumePointer = NewLeaf<ChestRerollConsumeLeaf>();
    ConstructStartEffect(false);
}

void RestArenaLeaf::Start(FProbe* probe) {
    ChestDirectorLeaf::Get()->StartLoot(probe);
    LootArenaLeaf::Start(probe);
}

void RestArenaLeaf::Started(FProbe* probe) {
    // Reset before the two serialize calls below, so that neither of them can still see an old
    // value.
    arenaArchiveData.isExcellent = false;
    SerializeSource(GetCurrentRecord(), probe);
    StageDirectorLeaf& director = *StageDirectorLeaf::Get();
    director.SetFighting(false);
    director.RecordArenaLevel();
    director.SerializeArchive(probe);
    LootArenaLeaf::Started(probe);
}

void RestArenaLeaf::GenerateNext(FProbe* probe) {
    LootArenaLeaf::GenerateNext(probe);
    GenerateNextByOrderTable(probe);
}

void RestArenaLeaf::GenerateChests(FProbe* probe) {
    LootArenaLeaf::GenerateChests(probe);
    const auto* misc = Cast<RestArenaMiscAsset>(GetMisc());
    ChestClusterOrderTableAsset* order = misc ? misc->GetOrder(StageDirectorLeaf::GetDungeonMainLevel()) : nullptr;
    // Needs a new iterator, because GenerateDueRound skips the rounds that are already over and an
    // iterator cannot move back.
    clusterIterator = order ? order->GetClusters(this, probe) : nullptr;
    GenerateDueRound(probe);
}

RewardArenaMiscAsset* RestArenaLeaf::GetRewardMisc() const {
    const auto* misc = Cast<RestArenaMiscAsset>(GetMisc());
    return misc ? misc->reward.Get() : nullptr;
}

DungeonArenaLeaf* RestArenaSourceBranch::NewArena() { return New<RestArenaLeaf>(); }

DungeonArenaMiscAsset* RestArenaSourceBranch::GetMisc() const {
    return DungeonStageTableAsset::GetCommon().restArenaMiscAsset;
}

ChestClusterOrderTableAsset* FRestArenaMiscData::GetOrder(int dungeonLevel) const {
    // There is no fallback between the two: at a senior level, an unset `senior` gives null even
    // if `junior` is set.
    return DungeonStageTableAsset::GetCommon().IsSenior(dungeonLevel) ? senior : junior;
}

} // namespace Zorvan::Game
