#pragma once

#include <string>
#include <vector>

#include "engine/core/Random.h"
#include "game/saves/GameArchiveStream.h"

namespace Zorvan::Game {

/// The saved state of a random generator: four signed 32-bit integers. It converts to and from Random::State.
struct FRandomStateArchive {
    std::int32_t s0 = 0, s1 = 0, s2 = 0, s3 = 0;

    FRandomStateArchive() = default;
    FRandomStateArchive(const Random::State& state);
    operator Random::State() const;
    static void Describe(RecordBuilder<FRandomStateArchive>& record);
};

/// A card that was picked since the last report to the analytics, and the kind of chest that it came from.
struct FPickedCardArchive {
    std::string chest, card;

    static void Describe(RecordBuilder<FPickedCardArchive>& record);
};

/// The part of a checkpoint that belongs to the card director.
struct FDungeonCardArchive {
    FRandomStateArchive randState;
    std::vector<FPickedCardArchive> pickedCards;

    static void Describe(RecordBuilder<FDungeonCardArchive>& record);
};

/// The part of a checkpoint that belongs to the chest director.
struct FDungeonChestArchive {
    FRandomStateArchive randState;
    /// The categories of chests that must not appear again in the present arena.
    std::vector<std::string> excludes;
    /// How many rounds of loot the player has finished in the present arena.
    int lootRound = 0;

    static void Describe(RecordBuilder<FDungeonChestArchive>& record);
};

/// The saved form of an arena: the name of its room, and the symbols of its kind, its reward and its elite rune.
struct FDungeonArenaClassArchive {
    std::string source, misc, reward, elite;

    static void Describe(RecordBuilder<FDungeonArenaClassArchive>& record);
};

/// The saved form of the arena in which the hero is.
struct FDungeonArenaArchive {
    static constexpr int MostGates = 3;

    bool isFighting = false, isExcellent = false;
    FDungeonArenaClassArchive current;
    /// The arenas behind the gates.
    std::vector<FDungeonArenaClassArchive> nexts;

    static void Describe(RecordBuilder<FDungeonArenaArchive>& record);
};

/// The part of a checkpoint that belongs to the stage director.
struct FDungeonStageArchive {
    FRandomStateArchive randState;
    int stageLevel = 0, arenaLevel = 0;
    FDungeonArenaArchive arena;

    static void Describe(RecordBuilder<FDungeonStageArchive>& record);
};

/// The saved form of a dungeon. It holds all that is needed for the run to go on with the same random choices.
struct FDungeonArchive {
    /// The seed of the run, or 0 while there is no run.
    int seed = 0;
    FDungeonCardArchive card;
    FDungeonChestArchive chest;
    FDungeonStageArchive stage;

    static void Describe(RecordBuilder<FDungeonArchive>& record);
};

/// The saved health and mana of the hero, each minus its maximum: 0 means full, and -5 means that 5 points are missing.
struct FHeroStateArchive {
    int healthDelta = 0, manaDelta = 0;

    static void Describe(RecordBuilder<FHeroStateArchive>& record);
};

/// The saved inventory of the hero.
struct FHeroInventoryArchive {
    /// How many stones the hero has.
    int stoneDelta = 0;
    /// The names of the cards, in the order in which they were picked.
    std::vector<std::string> cards;

    static void Describe(RecordBuilder<FHeroInventoryArchive>& record);
};

/// The part of a checkpoint that belongs to the hero.
struct FHeroArchive {
    FHeroStateArchive state;
    FHeroInventoryArchive inventory;

    static void Describe(RecordBuilder<FHeroArchive>& record);
};

/// The file "Battle" of an account, which holds the last checkpoint of the run in progress.
class BattleStateArchiveStreamLeaf : public GameArchiveStreamLeaf {
    ZORVAN_CLASS(BattleStateArchiveStreamLeaf, GameArchiveStreamLeaf)
public:
    FDungeonArchive dungeon;
    FHeroArchive hero;

    void Clear(FProbe* probe = nullptr) override;
    void BringIntoRange() override;
};

} // namespace Zorvan::Game
