#pragma once

#include <vector>

#include "game/saves/BattleStateArchive.h"
#include "tree/base/Transform.h"
#include "tree/domain/Directors.h"
#include "tree/store/RandomizeSequencer.h"

namespace Zorvan::Game {

class BattleStateArchiveStreamLeaf;
class ChestChunk;
class ChestClusterLeaf;
class DungeonArenaLeaf;
class GateChunk;
class RoomInteractorSlotMuzzleLeaf;
class TurretChunk;

/// Sets up the chests of a loot round and counts the rounds. Its draws repeat until a round is finished or
/// regenerated, so a resumed run finds the same chests.
class ChestDirectorLeaf : public GadgetDirectorLeaf {
    ZORVAN_CLASS(ChestDirectorLeaf, GadgetDirectorLeaf)
public:
    using Chests = std::vector<Ptr<ChestChunk>>;

    /// Lets a cluster draw so many chests; a major one always draws two.
    void Generate(ChestClusterLeaf* chestCluster, int count, FProbe* probe);
    /// Places what the cluster has drawn.
    void Generate(const Chests& chestClasses, RoomInteractorSlotMuzzleLeaf* muzzle, FProbe* probe);
    ChestChunk* GenerateChest(ChestChunk* chestClass, const FTransform& transform, Node* attachSlot, FProbe* probe);
    void Regenerate(FProbe* probe);
    /// Forgets the chests; their arena ruins them.
    void ClearAll() { chestList.clear(); }

    void StartLoot(FProbe* probe);
    /// A chest has been taken: the round is over, and the run is saved.
    void FinishLoot(FProbe* probe);
    void SkipLoot(FProbe* probe);

    // The chests that the later rounds of an arena must not offer again, saved by the names of their categories.
    void RecordExcludeChests(const Chests& chests);
    void RetrieveExcludeChests(Chests& chests) const;
    void ClearExcludeChests() { chestArchiveData.excludes.clear(); }

    void InitSequencer(int seed) { randomizeSequencer->InitSeed(seed); }
    void RecordSequencer() { randomizeSequencer->Record(); }
    void SerializeArchive(FProbe* probe);
    void Serialize(BattleStateArchiveStreamLeaf* stream, FProbe* probe);
    void Deserialize(BattleStateArchiveStreamLeaf* stream, FProbe* probe);

    ChestClusterLeaf* clusterPointer = nullptr;
    const Chests& GetChests() const { return chestList; }
    /// How many rounds of this arena are over.
    int GetLootRound() const { return chestArchiveData.lootRound; }

    /// None outside the dungeon.
    static ChestDirectorLeaf* Get();

private:
    Chests chestList;
    RandomizeSequencer* randomizeSequencer = New<RandomizeSequencer>();
    FDungeonChestArchive chestArchiveData;
};

/// Sets up a gate for each arena that may follow, or the one that leaves the dungeon.
class GateDirectorLeaf : public GadgetDirectorLeaf {
    ZORVAN_CLASS(GateDirectorLeaf, GadgetDirectorLeaf)
public:
    void Generate(DungeonArenaLeaf* arena, FProbe* probe);
    GateChunk* GenerateGate(GateChunk* gateClass, const FTransform& transform, Node* attachSlot, FProbe* probe);
    void CloseAll(FProbe* probe);
    void ClearAll() { gateList.clear(); }
    const std::vector<Ptr<GateChunk>>& GetGates() const { return gateList; }

    /// None outside the dungeon.
    static GateDirectorLeaf* Get();

private:
    std::vector<DungeonArenaLeaf*> destArenaList;
    std::vector<Ptr<GateChunk>> gateList;
};

/// Sets up the turrets that a legion rune asks for.
class TurretDirectorLeaf : public GadgetDirectorLeaf {
    ZORVAN_CLASS(TurretDirectorLeaf, GadgetDirectorLeaf)
public:
    TurretChunk* GenerateTurret(TurretChunk* turretClass, Node* attachSlot, FProbe* probe);
    void ClearAll() { turretList.clear(); }

    /// None outside the dungeon.
    static TurretDirectorLeaf* Get();

private:
    std::vector<Ptr<TurretChunk>> turretList;
};

} // namespace Zorvan::Game
