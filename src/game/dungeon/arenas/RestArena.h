#pragma once

#include "game/dungeon/arenas/LootArena.h"

namespace Zorvan::Game {

/// An arena where the hero gets loot without a fight. Like a fight, it brings the hero one position further in the
/// stage. A run can be resumed in it.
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

/// Describes a rest arena, where the hero gets loot without a fight.
class RestArenaSourceBranch : public ShiftingArenaSource<LootArenaSourceBranch> {
    ZORVAN_CLASS(RestArenaSourceBranch, ShiftingArenaSource<LootArenaSourceBranch>)
public:
    DungeonArenaLeaf* NewArena() override;
    DungeonArenaMiscAsset* GetMisc() const override;
};

/// The rounds of loot at a rest, for low and for high dungeon levels.
struct FRestArenaMiscData {
    Ptr<ChestClusterOrderTableAsset> junior, senior;

    ChestClusterOrderTableAsset* GetOrder(int dungeonLevel) const;
    static void Describe(RecordBuilder<FRestArenaMiscData>& record);
};

/// The rules of all rest arenas: their rounds of loot, and the prices of their services.
class RestArenaMiscAsset : public DungeonArenaMiscAsset {
    ZORVAN_CLASS(RestArenaMiscAsset, DungeonArenaMiscAsset)
public:
    FRestArenaMiscData rest;
    /// Contains the prices of the services. Also limits the rounds of loot in a resumed run: once the limit is reached,
    /// the rest offers no further round.
    Ptr<RewardArenaMiscAsset> reward;

    ChestClusterOrderTableAsset* GetOrder(int dungeonLevel) const { return rest.GetOrder(dungeonLevel); }
};

} // namespace Zorvan::Game
