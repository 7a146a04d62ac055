#pragma once

#include <string>
#include <vector>

#include "game/dungeon/arenas/ArenaEffect.h"
#include "game/dungeon/arenas/DungeonArena.h"
#include "game/dungeon/chests/ChestCluster.h"

namespace Zorvan::Game {

class LobbyArenaLeaf;
class RewardArenaMiscAsset;

/// A quiet arena: rounds of chests, of which the hero takes one each, and then the gates that lead on. Every run begins
/// in one, and every resumed run goes on in one.
class LootArenaLeaf : public DungeonArenaLeaf {
    ZORVAN_CLASS(LootArenaLeaf, DungeonArenaLeaf)
public:
    void Clear(FProbe* probe = nullptr) override;
    /// In the first arena of a run the loading screen ends here.
    void RoomLoaded() override;
    void FirstStart();
    void BornHero(FProbe* probe);
    void Start(FProbe* probe) override;
    void Started(FProbe* probe) override;
    void Finish(FProbe* probe) override;

    // The loot.
    virtual int GetLootCount(EChestClusterCategory clusterCategory, const ChestClusterOrderTableAsset* order) const;
    virtual RewardArenaMiscAsset* GetRewardMisc() const { return nullptr; }
    /// Sets up the round that is due.
    virtual void GenerateChests(FProbe* probe);
    /// A round is over.
    virtual void LootFinished(FProbe* probe);
    /// Moves a new iterator on to the round that is due; false when there is none.
    bool IterateClusterRound();
    void GenerateCluster(FProbe* probe);
    void RecordExcludes(FProbe* probe);
    /// All rounds are over: the gates appear.
    void ArenaFinished(FProbe* probe);

    // What the gates offer.
    void InitNext(FProbe* probe) override;
    /// False when the offer has to be drawn anew.
    bool GenerateNextByArchive(const FDungeonArenaArchive& archive, FProbe* probe);
    void GenerateNextByOrderTable(FProbe* probe);
    /// Prepares the next stage and gives its lobby. A resumed run names the lobby that it had saved.
    LobbyArenaLeaf* GenerateNextStage(FProbe* probe, const std::vector<std::string>& savedSources = {});
    void GenerateNextAffixes(FProbe* probe);
    void RecordNextArenas(FProbe* probe);

    Ref<ChestClusterIterator> clusterIterator;
    /// None in the kinds that don't sell it.
    ChestRerollConsumeLeaf* GetRerollConsume() const { return rerollConsumePointer; }
    ChestRegenConsumeLeaf* GetRegenConsume() const { return regenConsumePointer; }
    FChestClusterExcludeProbeContext* GetClusterExcludeContext() const { return clusterExcludeProbeContext; }

protected:
    ChestRerollConsumeLeaf* rerollConsumePointer = nullptr;
    ChestRegenConsumeLeaf* regenConsumePointer = nullptr;

    /// That of the stage's current position.
    EChestClusterCategory GetClusterCategory() const;
    /// Sets up the round that is due of the iterator's; without one the gates appear.
    void GenerateDueRound(FProbe* probe);

private:
    Ref<FArenaFirstStartProbeContext> startEffectProbeContext = MakeRef<FArenaFirstStartProbeContext>();
    Ref<FChestClusterExcludeProbeContext> clusterExcludeProbeContext = MakeRef<FChestClusterExcludeProbeContext>();

    bool MoveNextCluster();
};

} // namespace Zorvan::Game
