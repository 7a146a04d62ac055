#pragma once

#include <map>
#include <vector>

#include "game/dungeon/arenas/LootArena.h"
#include "game/dungeon/chests/ChestConsumeData.h"

namespace Zorvan::Game {

class RewardAffixLeaf;

/// The loot that follows every fight.
class RewardArenaLeaf : public LootArenaLeaf {
    ZORVAN_CLASS(RewardArenaLeaf, LootArenaLeaf)
public:
    void Construct() override;
    void Clear(FProbe* probe = nullptr) override;
    void GenerateNext(FProbe* probe) override;
    void GenerateChests(FProbe* probe) override;
    int GetLootCount(EChestClusterCategory clusterCategory, const ChestClusterOrderTableAsset* order) const override;
    RewardArenaMiscAsset* GetRewardMisc() const override;
    /// Takes the reward affix that the save names; a fight that makes the arena then sets its own.
    void Deserialize(const FDungeonArenaArchive& archive, FProbe* probe) override;

    /// It applies when the fight was excellent.
    RewardAffixLeaf* rewardAffixPointer = nullptr;
    bool IsExcellentAchieved() const { return arenaArchiveData.isExcellent; }
    void SetExcellentAchieved(bool value) { arenaArchiveData.isExcellent = value; }

private:
    bool IsRewarded() const { return IsExcellentAchieved() && rewardAffixPointer; }
};

/// The room to which every fight of a stage leads.
class RewardArenaSourceBranch : public ShiftingArenaSource<LootArenaSourceBranch> {
    ZORVAN_CLASS(RewardArenaSourceBranch, ShiftingArenaSource<LootArenaSourceBranch>)
public:
    DungeonArenaLeaf* NewArena() override;
    DungeonArenaMiscAsset* GetMisc() const override;
};

/// The rounds of loot for each category. A common table counts for both levels, and wins over theirs.
struct FRewardArenaMiscData {
    std::vector<Ptr<ChestClusterOrderTableAsset>> juniors, seniors, commons;
    std::map<EChestClusterCategory, Ptr<ChestClusterOrderTableAsset>> juniorTableDist, seniorTableDist;

    void Load();
    /// None for a category without a table.
    ChestClusterOrderTableAsset* GetOrder(EChestClusterCategory category, int dungeonLevel) const;
    static void Describe(RecordBuilder<FRewardArenaMiscData>& record);
};

/// What rerolling the cards of a chest costs.
struct FRewardChestRerollData {
    FChestConsumeData juniorMajor, juniorMinor, seniorMajor, seniorMinor;

    const FChestConsumeData& GetConsume(int dungeonLevel, EChestClusterCategory clusterCategory) const;
    const FChestConsumeData& GetMajorConsume(int dungeonLevel) const;
    const FChestConsumeData& GetMinorConsume(int dungeonLevel) const;
    static void Describe(RecordBuilder<FRewardChestRerollData>& record);
};

/// The rules of all reward arenas: their rounds of loot, and what drawing anew costs.
class RewardArenaMiscAsset : public DungeonArenaMiscAsset {
    ZORVAN_CLASS(RewardArenaMiscAsset, DungeonArenaMiscAsset)
public:
    FRewardArenaMiscData reward;
    FRewardChestRerollData reroll;
    FChestConsumeData regen;

    void DataLoaded() override;
    ChestClusterOrderTableAsset* GetOrder(EChestClusterCategory category, int dungeonLevel) const {
        return reward.GetOrder(category, dungeonLevel);
    }
};

} // namespace Zorvan::Game
