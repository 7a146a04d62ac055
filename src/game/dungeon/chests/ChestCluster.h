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

/// A chest that a round can have, and its weight when one is picked at random.
struct FChestPriority {
    Ptr<ChestChunk> chestClass;
    float prior = 1;
    static void Describe(RecordBuilder<FChestPriority>& record);
};

/// The chests from which those of one loot round are picked.
struct FChestClusterData {
    std::vector<FChestPriority> chests;
    /// The chests that every such round has. They come before those that are picked at random.
    std::vector<Ptr<ChestChunk>> pinChests;
    Ptr<ChestClusterCategoryAsset> category;
    /// Whether the round takes the chests in their order, and picks none at random.
    bool stable = false;

    EChestClusterCategory GetCategory() const { return ChestClusterCategoryAsset::ValueOf(category); }
    /// Picks the chests of one round. Leaves out the excluded ones.
    void Draw(int count, const std::vector<Ptr<ChestChunk>>& excludes, std::vector<Ptr<ChestChunk>>& drawn) const;
    static void Describe(RecordBuilder<FChestClusterData>& record);
};

/// Holds one kind of loot round.
class ChestClusterSourceAsset : public DataAsset {
    ZORVAN_CLASS(ChestClusterSourceAsset, DataAsset)
public:
    FChestClusterData cluster;

    void DataLoaded() override;
    ChestClusterLeaf* CreateChestCluster(LootArenaLeaf* arena, FProbe* probe = nullptr);
};

/// Names the chests that the later rounds of an arena must not offer again.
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

/// Goes through the rounds of an arena. A loot affix can replace the arena's iterator at any time, so each step must be
/// taken through the arena.
class ChestClusterIterator : public Counted {
public:
    /// Goes to the next round. Returns false if there is none.
    virtual bool MoveNext() = 0;
    ChestClusterLeaf* GetCurrent() const { return current; }

protected:
    ChestClusterLeaf* current = nullptr;
};

/// The rounds of a loot arena, at the positions of one category.
struct FChestClusterOrderData {
    std::vector<Ptr<ChestClusterSourceAsset>> clusters;
    Ptr<ChestClusterCategoryAsset> category;
    Ptr<ChestClusterOrderTableAsset> sourceAsset;

    EChestClusterCategory GetCategory() const { return ChestClusterCategoryAsset::ValueOf(category); }
    static void Describe(RecordBuilder<FChestClusterOrderData>& record);
};

/// Holds the rounds of a loot arena, in order.
class ChestClusterOrderTableAsset : public DataAsset {
    ZORVAN_CLASS(ChestClusterOrderTableAsset, DataAsset)
public:
    FChestClusterOrderData order;

    void DataLoaded() override;
    int GetClusterCount() const { return static_cast<int>(order.clusters.size()); }
    /// Returns an iterator that creates each round when it is reached.
    Ref<ChestClusterIterator> GetClusters(LootArenaLeaf* arena, FProbe* probe);
};

} // namespace Zorvan::Game
