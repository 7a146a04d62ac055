#pragma once

#include <string>
#include <vector>

#include "game/dungeon/arenas/ArenaFirstStartProbeContext.h"
#include "game/dungeon/arenas/DungeonArena.h"
#include "game/dungeon/chests/ChestCluster.h"

namespace Zorvan::Game {

class LobbyArenaLeaf;
class RewardArenaMiscAsset;

/// A quiet arena. It has rounds of chests, of which the hero takes one each, and then gates that lead on. Every run
/// begins in such an arena, and is resumed in one.
class LootArenaLeaf : public DungeonArenaLeaf {
    ZORVAN_CLASS(LootArenaLeaf, DungeonArenaLeaf)
public:
    /// Goes through the rounds. A loot affix can replace it.
    Ref<ChestClusterIterator> clusterIterator;

    void Clear(FProbe* probe = nullptr) override;
    /// Ends the loading screen if this is the first arena of the run.
    void RoomLoaded() override;
    void FirstStart();
    void BornHero(FProbe* probe);
    void Start(FProbe* probe) override;
    void Started(FProbe* probe) override;
    void Finish(FProbe* probe) override;

    // These create the loot.
    virtual int GetLootCount(EChestClusterCategory clusterCategory, const ChestClusterOrderTableAsset* order) const;
    /// Returns the prices of the arena's services, or null if it sells none.
    virtual RewardArenaMiscAsset* GetRewardMisc() const { return nullptr; }
    /// Prepares the next round.
    virtual void GenerateChests(FProbe* probe);
    /// Called when a round is over.
    virtual void LootFinished(FProbe* probe);
    /// Moves a new iterator on to the next round. Returns false if all rounds are over.
    bool IterateClusterRound();
    void GenerateCluster(FProbe* probe);
    void RecordExcludes(FProbe* probe);
    /// Called when all rounds are over. The gates appear.
    void ArenaFinished(FProbe* probe);

    // These create what the gates offer.
    void InitNext(FProbe* probe) override;
    /// Creates the arenas that a save names. Returns false if that is impossible, and the offer must be picked anew.
    bool GenerateNextByArchive(const FDungeonArenaArchive& archive, FProbe* probe);
    void GenerateNextByOrderTable(FProbe* probe);
    /// Prepares the next stage, and returns its lobby. For a resumed run, pass the names of the arenas in the save.
    LobbyArenaLeaf* GenerateNextStage(FProbe* probe, const std::vector<std::string>& savedSources = {});
    void GenerateNextAffixes(FProbe* probe);
    void RecordNextArenas(FProbe* probe);

    /// Returns the service that sells other cards, or null.
    ChestRerollConsumeLeaf* GetRerollConsume() const { return rerollConsumePointer; }
    /// Returns the service that sells other chests, or null.
    ChestRegenConsumeLeaf* GetRegenConsume() const { return regenConsumePointer; }
    FChestClusterExcludeProbeContext* GetClusterExcludeContext() const { return clusterExcludeProbeContext; }

protected:
    ChestRerollConsumeLeaf* rerollConsumePointer = nullptr;
    ChestRegenConsumeLeaf* regenConsumePointer = nullptr;

    /// Returns the category of loot at the stage's current position.
    EChestClusterCategory GetClusterCategory() const;
    /// Prepares the iterator's next round. If there is none, the gates appear.
    void GenerateDueRound(FProbe* probe);

private:
    Ref<FArenaFirstStartProbeContext> startEffectProbeContext = MakeRef<FArenaFirstStartProbeContext>();
    Ref<FChestClusterExcludeProbeContext> clusterExcludeProbeContext = MakeRef<FChestClusterExcludeProbeContext>();

    bool MoveNextCluster();
};

} // namespace Zorvan::Game
