#pragma once

#include "game/dungeon/arenas/LootArena.h"

namespace Zorvan::Game {

/// The first arena of a stage. It has one round of two chests, and one gate.
class LobbyArenaLeaf : public LootArenaLeaf {
    ZORVAN_CLASS(LobbyArenaLeaf, LootArenaLeaf)
public:
    void Construct() override;
    void Start(FProbe* probe) override;
    void GenerateNext(FProbe* probe) override;
    void GenerateChests(FProbe* probe) override;
    void LootFinished(FProbe* probe) override;
    int GetLootCount(EChestClusterCategory, const ChestClusterOrderTableAsset*) const override { return 1; }
    RewardArenaMiscAsset* GetRewardMisc() const override;
};

/// Describes the room in which a stage begins.
class LobbyArenaSourceBranch : public ShiftingArenaSource<LootArenaSourceBranch> {
    ZORVAN_CLASS(LobbyArenaSourceBranch, ShiftingArenaSource<LootArenaSourceBranch>)
public:
    DungeonArenaLeaf* NewArena() override;
    DungeonArenaMiscAsset* GetMisc() const override;
};

/// The rules for all lobbies. Services have the same prices as in reward arenas.
class LobbyArenaMiscAsset : public DungeonArenaMiscAsset {
    ZORVAN_CLASS(LobbyArenaMiscAsset, DungeonArenaMiscAsset)
public:
    Ptr<RewardArenaMiscAsset> reward;
};

} // namespace Zorvan::Game
