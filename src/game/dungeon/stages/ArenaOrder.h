#pragma once

#include <vector>

#include "game/dungeon/stages/StageOrder.h"
#include "tree/base/DataAsset.h"
#include "tree/base/SkillBranch.h"

namespace Zorvan::Game {

class ChestClusterCategoryAsset;
class DungeonArenaMiscAsset;

struct FDungeonArenaGenerationPriority {
    Ptr<DungeonArenaMiscAsset> misc;
    float prior = 1;
    static void Describe(RecordBuilder<FDungeonArenaGenerationPriority>& record);
};

/// One gate of an offer: the kinds of arena that may lie behind it.
struct FDungeonArenaGenerationData {
    std::vector<FDungeonArenaGenerationPriority> defines;

    DungeonArenaMiscAsset* RandMisc() const;
    static void Describe(RecordBuilder<FDungeonArenaGenerationData>& record);
};

/// What the gates before one position of a stage offer.
class DungeonArenaGenerationTable : public DataAsset {
    ZORVAN_CLASS(DungeonArenaGenerationTable, DataAsset)
public:
    std::vector<FDungeonArenaGenerationData> arenas;
};

/// One position of a stage: the offer that leads to it, and the category of its loot.
struct FDungeonArenaOrderData {
    Ptr<DungeonArenaGenerationTable> arena;
    Ptr<ChestClusterCategoryAsset> chest;
    static void Describe(RecordBuilder<FDungeonArenaOrderData>& record);
};

/// The positions of one stage. Position 0 is the lobby.
class DungeonArenaOrderTable : public DataAsset {
    ZORVAN_CLASS(DungeonArenaOrderTable, DataAsset)
public:
    std::vector<FDungeonArenaOrderData> orders;
};

/// How hard the fights are from one place of a run on.
struct FEnemyGenerationData : FStageOrderData {
    /// Scale how many enemies live at once and how long a fight lasts; both raise the excellent score.
    float spawnCountScale = 1, combatDurationScale = 1;
    float enemyRank = 0;
    static void Describe(RecordBuilder<FEnemyGenerationData>& record);
};

/// One entry in the table by which fights grow harder.
class EnemyGenerationSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(EnemyGenerationSourceBranch, SkillSourceBranch)
public:
    FEnemyGenerationData generation;
};

} // namespace Zorvan::Game
