#pragma once

#include "game/dungeon/arenas/LootArena.h"

namespace Zorvan::Game {

/// Loot without a fight. It counts as a position of its stage, and a run can be resumed in it.
class RestArenaLeaf : public LootArenaLeaf {
    ZORVAN_CLASS(RestArenaLeaf, LootArenaLeaf)
public:
    void Construct() override;
    void Start(FProbe* probe) override;
    void Started(FProbe* probe) override;
    void GenerateNext(FProbe* probe) override;
    void GenerateChests(FProbe* probe) override;
    RewardArenaMiscAsset* GetRewardMisc() const override;
};

/// The room in which the hero rests.
class RestArenaSourceBranch : public ShiftingArenaSource<LootArenaSourceBranch> {
    ZORVAN_CLASS(RestArenaSourceBranch, ShiftingArenaSource<LootArenaSourceBranch>)
public:
    DungeonArenaLeaf* NewArena() override;
    DungeonArenaMiscAsset* GetMisc() const override;
};

struct FRestArenaMiscData {
    Ptr<ChestClusterOrderTableAsset> junior, senior;

    ChestClusterOrderTableAsset* GetOrder(int dungeonLevel) const;
    static void Describe(RecordBuilder<FRestArenaMiscData>& record);
};

/// The rules of all rests: their rounds of loot, by the player's dungeon level.
class RestArenaMiscAsset : public DungeonArenaMiscAsset {
    ZORVAN_CLASS(RestArenaMiscAsset, DungeonArenaMiscAsset)
public:
    FRestArenaMiscData rest;
    /// Gives the prices of rerolls, and by its order for the position's category the number of rounds that a resumed
    /// run expects.
    Ptr<RewardArenaMiscAsset> reward;

    ChestClusterOrderTableAsset* GetOrder(int dungeonLevel) const { return rest.GetOrder(dungeonLevel); }
};

} // namespace Zorvan::Game
