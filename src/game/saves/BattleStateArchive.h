#pragma once

#include <string>
#include <vector>

#include "engine/core/Random.h"
#include "game/saves/GameArchiveStream.h"

namespace Zorvan::Game {

/// The state of the random generator, as it is stored: four signed words. It converts to and from Random::State.
struct FRandomStateArchive {
    std::int32_t s0 = 0, s1 = 0, s2 = 0, s3 = 0;

    FRandomStateArchive() = default;
    FRandomStateArchive(const Random::State& state);
    operator Random::State() const;
    static void Describe(RecordBuilder<FRandomStateArchive>& record);
};

/// A card that was picked since the last report, and the kind of chest that it lay in.
struct FPickedCardArchive {
    std::string chest, card;
    static void Describe(RecordBuilder<FPickedCardArchive>& record);
};

/// The card director's share of a checkpoint.
struct FDungeonCardArchive {
    FRandomStateArchive randState;
    std::vector<FPickedCardArchive> pickedCards;
    static void Describe(RecordBuilder<FDungeonCardArchive>& record);
};

/// The chest director's share of a checkpoint.
struct FDungeonChestArchive {
    FRandomStateArchive randState;
    /// Names of the chest categories that are no longer drawn.
    std::vector<std::string> excludes;
    /// Rounds of loot finished in the current arena.
    int lootRound = 0;
    static void Describe(RecordBuilder<FDungeonChestArchive>& record);
};

/// An arena by the name of its room and the symbols of its kind, its reward and its elite rune.
struct FDungeonArenaClassArchive {
    std::string source, misc, reward, elite;
    static void Describe(RecordBuilder<FDungeonArenaClassArchive>& record);
};

/// The arena in which the hero stands.
struct FDungeonArenaArchive {
    static constexpr int MostGates = 3;

    bool isFighting = false, isExcellent = false;
    FDungeonArenaClassArchive current;
    /// Those behind the gates.
    std::vector<FDungeonArenaClassArchive> nexts;
    static void Describe(RecordBuilder<FDungeonArenaArchive>& record);
};

/// The stage director's share of a checkpoint.
struct FDungeonStageArchive {
    FRandomStateArchive randState;
    int stageLevel = 0, arenaLevel = 0;
    FDungeonArenaArchive arena;
    static void Describe(RecordBuilder<FDungeonStageArchive>& record);
};

/// Where the run stands, with all that is needed to draw the same things again.
struct FDungeonArchive {
    /// 0 while there is no run.
    int seed = 0;
    FDungeonCardArchive card;
    FDungeonChestArchive chest;
    FDungeonStageArchive stage;
    static void Describe(RecordBuilder<FDungeonArchive>& record);
};

/// Each counted from its maximum: 0 is full.
struct FHeroStateArchive {
    int healthDelta = 0, manaDelta = 0;
    static void Describe(RecordBuilder<FHeroStateArchive>& record);
};

/// What the hero carries; the cards by name, in the order in which they were picked.
struct FHeroInventoryArchive {
    /// The stones held.
    int stoneDelta = 0;
    std::vector<std::string> cards;
    static void Describe(RecordBuilder<FHeroInventoryArchive>& record);
};

/// The hero's share of a checkpoint.
struct FHeroArchive {
    FHeroStateArchive state;
    FHeroInventoryArchive inventory;
    static void Describe(RecordBuilder<FHeroArchive>& record);
};

/// The "Battle" file of an account: the last checkpoint of the run in progress.
class BattleStateArchiveStreamLeaf : public GameArchiveStreamLeaf {
    ZORVAN_CLASS(BattleStateArchiveStreamLeaf, GameArchiveStreamLeaf)
public:
    FDungeonArchive dungeon;
    FHeroArchive hero;

    void Clear(FProbe* probe = nullptr) override;
    void BringIntoRange() override;
};

} // namespace Zorvan::Game
