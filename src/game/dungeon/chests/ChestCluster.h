#pragma once

#include <vector>

#include "game/dungeon/chests/ChestClusterCategory.h"
#include "tree/base/Probe.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class ChestChunk;
class ChestClusterLeaf;
class ChestClusterOrderTableAsset;
class ChestRegenConsumeLeaf;
class ChestRerollConsumeLeaf;
class LootArenaLeaf;
class RoomInteractorSlotMuzzleLeaf;

/// A chest that can be picked for a round. `prior` is its weight in the random choice.
struct FChestPriority {
    Ptr<ChestChunk> chestClass;
    float prior = 1;
    static void Describe(RecordBuilder<FChestPriority>& record);
};

/// The settings of a loot round: the chests that it can have, and how they are picked.
struct FChestClusterData {
    std::vector<FChestPriority> chests;
    /// These chests are always picked, unless an earlier round in the same arena has excluded them. They count towards
    /// the number of chests in the round.
    std::vector<Ptr<ChestChunk>> pinChests;
    Ptr<ChestClusterCategoryAsset> category;
    /// If true, the round always takes the first chests of the list, in their order. If false, it picks chests at
    /// random.
    bool stable = false;

    EChestClusterCategory GetCategory() const { return ChestClusterCategoryAsset::ValueOf(category); }
    /// Picks the chests for one round and stores them in `drawn`. If `stable` is false, skips the chests in `excludes`.
    void Draw(int count, const std::vector<Ptr<ChestChunk>>& excludes, std::vector<Ptr<ChestChunk>>& drawn) const;
    static void Describe(RecordBuilder<FChestClusterData>& record);
};

/// A file that defines a kind of loot round.
class ChestClusterSourceAsset : public DataAsset {
    ZORVAN_CLASS(ChestClusterSourceAsset, DataAsset)
public:
    FChestClusterData cluster;

    void DataLoaded() override;
    ChestClusterLeaf* CreateChestCluster(LootArenaLeaf* arena, FProbe* probe = nullptr);
};

/// Contains the chests that later rounds in the same arena must not offer again.
class FChestClusterExcludeProbeContext : public FProbeContext {
    ZORVAN_CLASS(FChestClusterExcludeProbeContext, FProbeContext)
public:
    std::vector<Ptr<ChestChunk>> chests;
};

/// One round of loot in an arena.
class ChestClusterLeaf : public SkillLeaf {
    ZORVAN_CLASS(ChestClusterLeaf, SkillLeaf)
public:
    const FChestClusterData* thisData = nullptr;

    void Generate(int count, FProbe* probe);
    /// Replaces all chests of the round. Their number and their places stay the same.
    void Regenerate(FProbe* probe);
    void GenerateInternal(RoomInteractorSlotMuzzleLeaf* muzzle, int count, ChestRegenConsumeLeaf* regen,
                          ChestRerollConsumeLeaf* reroll, FProbe* probe);

    LootArenaLeaf* GetArena() const { return thisArena; }
    void SetArena(LootArenaLeaf* value);

private:
    LootArenaLeaf* thisArena = nullptr;
    RoomInteractorSlotMuzzleLeaf* currentMuzzle = nullptr;
    int currentCount = 0;
    std::vector<Ptr<ChestChunk>> chestClassCacheList;
};

/// Iterates over the loot rounds of an arena. Do not store it: a loot affix can replace the arena's iterator at any
/// time, so always access it through the arena.
class ChestClusterIterator : public Counted {
public:
    /// Moves to the next round. Returns false if there is none.
    virtual bool MoveNext() = 0;
    ChestClusterLeaf* GetCurrent() const { return current; }

protected:
    ChestClusterLeaf* current = nullptr;
};

/// The loot rounds for one category of loot.
struct FChestClusterOrderData {
    std::vector<Ptr<ChestClusterSourceAsset>> clusters;
    Ptr<ChestClusterCategoryAsset> category;
    Ptr<ChestClusterOrderTableAsset> sourceAsset;

    EChestClusterCategory GetCategory() const { return ChestClusterCategoryAsset::ValueOf(category); }
    static void Describe(RecordBuilder<FChestClusterOrderData>& record);
};

/// A file that contains the loot rounds of an arena in their order.
class ChestClusterOrderTableAsset : public DataAsset {
    ZORVAN_CLASS(ChestClusterOrderTableAsset, DataAsset)
public:
    FChestClusterOrderData order;

    void DataLoaded() override;
    int GetClusterCount() const { return static_cast<int>(order.clusters.size()); }
    /// Returns an iterator that creates the loot rounds for `arena`, one at each call of MoveNext.
    Ref<ChestClusterIterator> GetClusters(LootArenaLeaf* arena, FProbe* probe);
};

} // namespace Zorvan::Game
