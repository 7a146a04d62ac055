#pragma once

#include <string>
#include <vector>

#include "game/dungeon/arenas/ArenaFirstStartProbeContext.h"
#include "game/dungeon/arenas/DungeonArena.h"
#include "game/dungeon/chests/ChestCluster.h"

namespace Zorvan::Game {

class LobbyArenaLeaf;
class RewardArenaMiscAsset;

/// An arena without a fight. In each of several rounds, the hero opens one of the chests. Then gates to the next arenas
/// appear. Each run starts in a loot arena, and resumed runs start there, too.
class LootArenaLeaf : public DungeonArenaLeaf {
    ZORVAN_CLASS(LootArenaLeaf, DungeonArenaLeaf)
public:
    /// Iterates over the arena's rounds of chests. A loot affix can replace this iterator.
    Ref<ChestClusterIterator> clusterIterator;

    void Clear(FProbe* probe = nullptr) override;
    /// If a run begins or is resumed in this arena, ends the loading screen and creates the hero.
    void RoomLoaded() override;
    void FirstStart();
    void BornHero(FProbe* probe);
    void Start(FProbe* probe) override;
    void Started(FProbe* probe) override;
    void Finish(FProbe* probe) override;

    // The functions below create the loot, which comes in rounds. GetLootCount returns the number of rounds.
    virtual int GetLootCount(EChestClusterCategory clusterCategory, const ChestClusterOrderTableAsset* order) const;
    /// Returns the prices of the services in this arena, or null if there are no services.
    virtual RewardArenaMiscAsset* GetRewardMisc() const { return nullptr; }
    /// Called when the arena starts, unless all rounds are already over. Subclasses create the next round.
    virtual void GenerateChests(FProbe* probe);
    /// Called when a round is over. Creates the next round or, if there is none, the gates.
    virtual void LootFinished(FProbe* probe);
    /// Moves the arena's iterator to the first round that is not over yet. Returns false if all rounds are over. Call
    /// this only while the iterator is new, because it cannot move back.
    bool IterateClusterRound();
    void GenerateCluster(FProbe* probe);
    void RecordExcludes(FProbe* probe);
    /// Called when all rounds are over. Creates the gates.
    void ArenaFinished(FProbe* probe);

    // The functions below create the arenas behind the gates.
    void InitNext(FProbe* probe) override;
    /// Creates the arenas to which the gates led when the run was saved. Returns false if this is impossible. The
    /// caller must then pick new arenas.
    bool GenerateNextByArchive(const FDungeonArenaArchive& archive, FProbe* probe);
    void GenerateNextByOrderTable(FProbe* probe);
    /// Creates the next stage, and returns its lobby. If the run is resumed, `savedSources` contains the names of the
    /// arenas in the save.
    LobbyArenaLeaf* GenerateNextStage(FProbe* probe, const std::vector<std::string>& savedSources = {});
    void GenerateNextAffixes(FProbe* probe);
    void RecordNextArenas(FProbe* probe);

    /// Returns the service that replaces the offered cards, or null.
    ChestRerollConsumeLeaf* GetRerollConsume() const { return rerollConsumePointer; }
    /// Returns the service that replaces the chests of the round, or null.
    ChestRegenConsumeLeaf* GetRegenConsume() const { return regenConsumePointer; }
    FChestClusterExcludeProbeContext* GetClusterExcludeContext() const { return clusterExcludeProbeContext; }

protected:
    ChestRerollConsumeLeaf* rerollConsumePointer = nullptr;
    ChestRegenConsumeLeaf* regenConsumePointer = nullptr;

    /// Returns the category of loot at the stage's current position.
    EChestClusterCategory GetClusterCategory() const;
    /// Creates the chests of the first round that is not over yet. If all rounds are over, creates the gates.
    void GenerateDueRound(FProbe* probe);

private:
    Ref<FArenaFirstStartProbeContext> startEffectProbeContext = MakeRef<FArenaFirstStartProbeContext>();
    Ref<FChestClusterExcludeProbeContext> clusterExcludeProbeContext = MakeRef<FChestClusterExcludeProbeContext>();

    bool MoveNextCluster();
};

} // namespace Zorvan::Game
