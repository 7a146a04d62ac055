/*
 * Gives the loot after a fight, with an extra prize if the fight was excellent. Deserialize
 * restores the prize from its saved name, and GenerateChests lets it act on the rounds before the
 * first chests appear. The rounds come from maps that are filled once the asset is loaded and are
 * looked up by loot category and dungeon level. The prices of the services come from the same
 * asset.
 */
#include "game/dungeon/arenas/RewardArena.h"

#include "engine/core/Describe.h"
#include "framework/basics/FindOrNone.h"
#include "game/dungeon/chests/ChestAffix.h"
#include "game/dungeon/chests/ChestConsume.h"
#include "game/dungeon/chests/RewardAffix.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/dungeon/rooms/Room.h"
#include "game/dungeon/rooms/RoomSlotMuzzle.h"
#include "game/dungeon/stages/StageTable.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(RewardArenaSourceBranch, startEffectSource);
ZORVAN_RECORD(FRewardArenaMiscData, juniors, seniors, commons);
ZORVAN_RECORD(FRewardChestRerollData, juniorMajor, juniorMinor, seniorMajor, seniorMinor);
ZORVAN_FIELDS(RewardArenaMiscAsset, reward, reroll, regen);

void RewardArenaLeaf::Construct() {
    LootArenaLeaf::Construct();
    rerollConsumePointer = NewLeaf<ChestRerollConsumeLeaf>();
    regenConsumePointer = NewLeaf<ChestRegenConsumeLeaf>();
    // The service must exist before its price can be set. Without a RewardArenaMiscAsset, it keeps
    // its default data.
    if (const RewardArenaMiscAsset* misc = GetRewardMisc()) regenConsumePointer->defineData = misc->regen;
    ConstructStartEffect(false);
}

void RewardArenaLeaf::Clear(FProbe* probe) {
    // From here on IsRewarded returns false, so the old prize can neither affect chests nor add a
    // round.
    rewardAffixPointer = nullptr;
    LootArenaLeaf::Clear(probe);
}

void RewardArenaLeaf::GenerateNext(FProbe* probe) {
    LootArenaLeaf::GenerateNext(probe);
    GenerateNextByOrderTable(probe);
}

void RewardArenaLeaf::GenerateChests(FProbe* probe) {
    LootArenaLeaf::GenerateChests(probe);
    GetRoom()->GetChestSlotMuzzle()->hasExtra = true;
    const RewardArenaMiscAsset* misc = GetRewardMisc();
    ChestClusterOrderTableAsset* order =
        misc ? misc->GetOrder(GetClusterCategory(), StageDirectorLeaf::GetDungeonMainLevel()) : nullptr;
    // Without a table for this category and level there is nothing to open, so the arena goes
    // straight to its gates.
    if (!order) return ArenaFinished(probe);
    clusterIterator = order->GetClusters(this, probe);
    // The order matters: the prize may replace clusterIterator, so the iterator must be set before
    // this call, and the first round may only be created after it.
    if (IsRewarded()) rewardAffixPointer->Affect(this, probe);
    GenerateDueRound(probe);
}

int RewardArenaLeaf::GetLootCount(EChestClusterCategory clusterCategory,
                                  const ChestClusterOrderTableAsset* order) const {
    // The prize adds one round and does not double the number: 3 rounds become 4. IsRewarded comes
    // first because the pointer can be null. After a fight that was not excellent, the number
    // stays at 3.
    const bool isDoubled = IsRewarded() && rewardAffixPointer->Contains<DualChestAffixLeaf>();
    return LootArenaLeaf::GetLootCount(clusterCategory, order) + (isDoubled ? 1 : 0);
}

RewardArenaMiscAsset* RewardArenaLeaf::GetRewardMisc() const { return Cast<RewardArenaMiscAsset>(GetMisc()); }

void RewardArenaLeaf::Deserialize(const FDungeonArenaArchive& archive, FProbe* probe) {
    LootArenaLeaf::Deserialize(archive, probe);
    RewardAffixSourceAsset* source = DungeonStageTableAsset::GetCommon().GetRewardAffix(archive.current.reward);
    // A name without a matching source leaves the arena without a prize, which the rest of the
    // class accepts.
    rewardAffixPointer = source ? source->GetAffix<RewardAffixLeaf>(this, probe) : nullptr;
}

DungeonArenaLeaf* RewardArenaSourceBranch::NewArena() { return New<RewardArenaLeaf>(); }

DungeonArenaMiscAsset* RewardArenaSourceBranch::GetMisc() const {
    return DungeonStageTableAsset::GetCommon().rewardArenaMiscAsset;
}

// Sorts the tables into the two maps by category. A later table replaces an earlier one of the
// same category, and `commons` is stored last, so it wins in both maps. For example, if `juniors`,
// `seniors` and `commons` each have a Major table, both maps end up with the one from `commons`.
// Null entries are skipped.
void FRewardArenaMiscData::Load() {
    auto store = [](const auto& tables, auto& byCategory) {
        for (ChestClusterOrderTableAsset* table : tables) {
            if (!table) continue;
            // The category is read from the table's data, so the table is loaded first.
            table->LoadData();
            byCategory[table->order.GetCategory()] = table;
        }
    };
    store(juniors, juniorTableDist);
    store(seniors, seniorTableDist);
    store(commons, juniorTableDist);
    store(commons, seniorTableDist);
}

ChestClusterOrderTableAsset* FRewardArenaMiscData::GetOrder(EChestClusterCategory category, int dungeonLevel) const {
    return FindOrNone(DungeonStageTableAsset::GetCommon().IsSenior(dungeonLevel) ? seniorTableDist : juniorTableDist,
                      category);
}

const FChestConsumeData& FRewardChestRerollData::GetConsume(int dungeonLevel,
                                                            EChestClusterCategory clusterCategory) const {
    // Only Major has prices of its own. Each other category, None included, pays the minor price.
    return clusterCategory == EChestClusterCategory::Major ? GetMajorConsume(dungeonLevel)
                                                           : GetMinorConsume(dungeonLevel);
}

const FChestConsumeData& FRewardChestRerollData::GetMajorConsume(int dungeonLevel) const {
    return DungeonStageTableAsset::GetCommon().IsSenior(dungeonLevel) ? seniorMajor : juniorMajor;
}

const FChestConsumeData& FRewardChestRerollData::GetMinorConsume(int dungeonLevel) const {
    return DungeonStageTableAsset::GetCommon().IsSenior(dungeonLevel) ? seniorMinor : juniorMinor;
}

void RewardArenaMiscAsset::DataLoaded() {
    DungeonArenaMiscAsset::DataLoaded();
    // Until this call both maps are empty, and GetOrder returns null for every category.
    reward.Load();
}

} // namespace Zorvan::Game
