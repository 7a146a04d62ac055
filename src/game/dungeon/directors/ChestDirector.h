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
class RoomInteractorSlotMuzzleLeaf;

/// Places the chests of a loot round, and counts the rounds. The same chests come again, also in a resumed run, until
/// the round is over or the player has paid for others.
class ChestDirectorLeaf : public GadgetDirectorLeaf {
    ZORVAN_CLASS(ChestDirectorLeaf, GadgetDirectorLeaf)
public:
    using Chests = std::vector<Ptr<ChestChunk>>;

    /// The current round.
    ChestClusterLeaf* clusterPointer = nullptr;

    /// Lets a round pick its chests. A major round always has two.
    void Generate(ChestClusterLeaf* chestCluster, int count, FProbe* probe);
    /// Places the chests that the round has picked.
    void Generate(const Chests& chestClasses, RoomInteractorSlotMuzzleLeaf* muzzle, FProbe* probe);
    ChestChunk* GenerateChest(ChestChunk* chestClass, const FTransform& transform, Node* attachSlot, FProbe* probe);
    void Regenerate(FProbe* probe);
    /// Forgets the chests. Their arena removes them.
    void ClearAll() { chestList.clear(); }

    void StartLoot(FProbe* probe);
    /// Ends the round after a chest was taken, and saves the run.
    void FinishLoot(FProbe* probe);
    /// Saves the run as if the round were over, although its chest is still open.
    void SaveLoot(FProbe* probe);
    void SkipLoot(FProbe* probe);

    // These keep the chests that the later rounds of an arena must not offer again. A save contains their categories.
    void RecordExcludeChests(const Chests& chests);
    void RetrieveExcludeChests(Chests& chests) const;
    void ClearExcludeChests() { chestArchiveData.excludes.clear(); }

    void InitSequencer(int seed) { randomizeSequencer->InitSeed(seed); }
    void RecordSequencer() { randomizeSequencer->Record(); }
    void SerializeArchive(FProbe* probe);
    void Serialize(BattleStateArchiveStreamLeaf* stream, FProbe* probe);
    void Deserialize(BattleStateArchiveStreamLeaf* stream, FProbe* probe);

    const Chests& GetChests() const { return chestList; }
    /// Returns how many rounds of this arena are over.
    int GetLootRound() const { return chestArchiveData.lootRound; }

    /// Returns null outside the dungeon.
    static ChestDirectorLeaf* Get();

private:
    Chests chestList;
    RandomizeSequencer* randomizeSequencer = New<RandomizeSequencer>();
    FDungeonChestArchive chestArchiveData;
    bool isRoundCounted = false; ///< Whether the number of rounds already includes the current one.
};

} // namespace Zorvan::Game
