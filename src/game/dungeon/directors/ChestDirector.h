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

/// Creates the chests of each loot round, and counts the rounds. If a run is resumed during a round, the same chests
/// appear again, unless the player has paid for other chests.
class ChestDirectorLeaf : public GadgetDirectorLeaf {
    ZORVAN_CLASS(ChestDirectorLeaf, GadgetDirectorLeaf)
public:
    using Chests = std::vector<Ptr<ChestChunk>>;

    /// The current round of loot.
    ChestClusterLeaf* clusterPointer = nullptr;

    /// Creates the chests of a loot round: two for a major round, and `count` for all other rounds.
    void Generate(ChestClusterLeaf* chestCluster, int count, FProbe* probe);
    /// Creates a chest from each template in `chestClasses`, and places the chests in the room.
    void Generate(const Chests& chestClasses, RoomInteractorSlotMuzzleLeaf* muzzle, FProbe* probe);
    ChestChunk* GenerateChest(ChestChunk* chestClass, const FTransform& transform, Node* attachSlot, FProbe* probe);
    void Regenerate(FProbe* probe);
    /// Clears the list of chests. The chests themselves are removed by their arena.
    void ClearAll() { chestList.clear(); }

    void StartLoot(FProbe* probe);
    /// Ends the current round of loot, and saves the run. Called after a chest was taken, or if the round has no
    /// chests.
    void FinishLoot(FProbe* probe);
    /// Saves the run as if the round of loot were already over. Also called while a chest is still open, so that a
    /// resumed run does not offer again what the player has just taken.
    void SaveLoot(FProbe* probe);
    void SkipLoot(FProbe* probe);

    // The functions below manage the list of chests that later rounds in the same arena must not offer again. A saved
    // run contains the categories of these chests.
    void RecordExcludeChests(const Chests& chests);
    void RetrieveExcludeChests(Chests& chests) const;
    void ClearExcludeChests() { chestArchiveData.excludes.clear(); }

    void InitSequencer(int seed) { randomizeSequencer->InitSeed(seed); }
    void RecordSequencer() { randomizeSequencer->Record(); }
    void SerializeArchive(FProbe* probe);
    void Serialize(BattleStateArchiveStreamLeaf* stream, FProbe* probe);
    void Deserialize(BattleStateArchiveStreamLeaf* stream, FProbe* probe);

    const Chests& GetChests() const { return chestList; }
    /// Returns how many rounds of loot are over in this arena.
    int GetLootRound() const { return chestArchiveData.lootRound; }

    /// Returns the director of the current run, or null outside the dungeon.
    static ChestDirectorLeaf* Get();

private:
    Chests chestList;
    RandomizeSequencer* randomizeSequencer = New<RandomizeSequencer>();
    FDungeonChestArchive chestArchiveData;
    bool isRoundCounted = false; ///< True if the number of finished rounds already includes the current round.
};

} // namespace Zorvan::Game
