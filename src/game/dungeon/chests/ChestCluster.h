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

struct FChestPriority {
    Ptr<ChestChunk> chestClass;
    float prior = 1;
    static void Describe(RecordBuilder<FChestPriority>& record);
};

/// The chests from which one round of loot is drawn.
struct FChestClusterData {
    std::vector<FChestPriority> chests;
    /// Taken before anything is drawn.
    std::vector<Ptr<ChestChunk>> pinChests;
    Ptr<ChestClusterCategoryAsset> category;
    /// Takes the chests in their order instead of drawing.
    bool stable = false;

    EChestClusterCategory GetCategory() const { return ChestClusterCategoryAsset::ValueOf(category); }
    /// Adds the chests of one round, without those that are excluded.
    void Draw(int count, const std::vector<Ptr<ChestChunk>>& excludes, std::vector<Ptr<ChestChunk>>& drawn) const;
    static void Describe(RecordBuilder<FChestClusterData>& record);
};

/// One kind of loot round.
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
    void Generate(int count, FProbe* probe);
    /// The same number of chests on the same slots, drawn anew.
    void Regenerate(FProbe* probe);
    void GenerateInternal(RoomInteractorSlotMuzzleLeaf* muzzle, int count, ChestRegenConsumeLeaf* regen,
                          ChestRerollConsumeLeaf* reroll, FProbe* probe);

    LootArenaLeaf* GetArena() const { return thisArena; }
    void SetArena(LootArenaLeaf* value);
    const FChestClusterData* GetData() const { return thisData; }
    void SetData(const FChestClusterData* value) { thisData = value; }

private:
    LootArenaLeaf* thisArena = nullptr;
    const FChestClusterData* thisData = nullptr;
    RoomInteractorSlotMuzzleLeaf* currentMuzzle = nullptr;
    int currentCount = 0;
    std::vector<Ptr<ChestChunk>> chestClassCacheList;
};

/// Walks through the rounds of an arena. A loot affix may put another in its place meanwhile, so each step is taken
/// through the arena.
class ChestClusterIterator : public Counted {
public:
    /// False when there is no further round.
    virtual bool MoveNext() = 0;
    ChestClusterLeaf* GetCurrent() const { return current; }

protected:
    ChestClusterLeaf* current = nullptr;
};

/// The rounds of a loot arena at the positions of one category.
struct FChestClusterOrderData {
    std::vector<Ptr<ChestClusterSourceAsset>> clusters;
    Ptr<ChestClusterCategoryAsset> category;
    Ptr<ChestClusterOrderTableAsset> sourceAsset;

    EChestClusterCategory GetCategory() const { return ChestClusterCategoryAsset::ValueOf(category); }
    static void Describe(RecordBuilder<FChestClusterOrderData>& record);
};

/// The rounds of a loot arena, one after the other.
class ChestClusterOrderTableAsset : public DataAsset {
    ZORVAN_CLASS(ChestClusterOrderTableAsset, DataAsset)
public:
    FChestClusterOrderData order;

    void DataLoaded() override;
    int GetClusterCount() const { return static_cast<int>(order.clusters.size()); }
    /// Each cluster is made when its round is reached.
    Ref<ChestClusterIterator> GetClusters(LootArenaLeaf* arena, FProbe* probe);
};

} // namespace Zorvan::Game
