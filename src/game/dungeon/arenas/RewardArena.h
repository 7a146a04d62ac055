#pragma once

#include <map>
#include <vector>

#include "game/dungeon/arenas/LootArena.h"
#include "game/dungeon/chests/ChestConsumeData.h"

namespace Zorvan::Game {

class RewardAffixLeaf;

/// The arena with the loot that follows every fight.
class RewardArenaLeaf : public LootArenaLeaf {
    ZORVAN_CLASS(RewardArenaLeaf, LootArenaLeaf)
public:
    /// The prize of the fight, or null. The hero gets it if the fight was excellent.
    RewardAffixLeaf* rewardAffixPointer = nullptr;

    void Construct() override;
    void Clear(FProbe* probe = nullptr) override;
    void GenerateNext(FProbe* probe) override;
    void GenerateChests(FProbe* probe) override;
    int GetLootCount(EChestClusterCategory clusterCategory, const ChestClusterOrderTableAsset* order) const override;
    RewardArenaMiscAsset* GetRewardMisc() const override;
    /// Sets the prize from the save. If the hero comes from a combat, the combat then replaces this prize by its own.
    void Deserialize(const FDungeonArenaArchive& archive, FProbe* probe) override;

    bool IsExcellentAchieved() const { return arenaArchiveData.isExcellent; }
    void SetExcellentAchieved(bool value) { arenaArchiveData.isExcellent = value; }

private:
    bool IsRewarded() const { return IsExcellentAchieved() && rewardAffixPointer; }
};

/// Describes the reward arena that follows every fight of a stage.
class RewardArenaSourceBranch : public ShiftingArenaSource<LootArenaSourceBranch> {
    ZORVAN_CLASS(RewardArenaSourceBranch, ShiftingArenaSource<LootArenaSourceBranch>)
public:
    DungeonArenaLeaf* NewArena() override;
    DungeonArenaMiscAsset* GetMisc() const override;
};

/// The tables with the rounds of loot, one for each category of loot. `juniors` is for low dungeon levels, and
/// `seniors` for high ones. If `commons` has a table for a category, this table is used at all levels instead.
struct FRewardArenaMiscData {
    std::vector<Ptr<ChestClusterOrderTableAsset>> juniors, seniors, commons;
    std::map<EChestClusterCategory, Ptr<ChestClusterOrderTableAsset>> juniorTableDist, seniorTableDist;

    void Load();
    /// Returns the table for a category, or null if there is none.
    ChestClusterOrderTableAsset* GetOrder(EChestClusterCategory category, int dungeonLevel) const;
    static void Describe(RecordBuilder<FRewardArenaMiscData>& record);
};

/// The prices for replacing the cards of a chest.
struct FRewardChestRerollData {
    FChestConsumeData juniorMajor, juniorMinor, seniorMajor, seniorMinor;

    const FChestConsumeData& GetConsume(int dungeonLevel, EChestClusterCategory clusterCategory) const;
    const FChestConsumeData& GetMajorConsume(int dungeonLevel) const;
    const FChestConsumeData& GetMinorConsume(int dungeonLevel) const;
    static void Describe(RecordBuilder<FRewardChestRerollData>& record);
};

/// The rules of all reward arenas: their rounds of loot, and the prices of their services.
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
