#pragma once

#include <vector>

#include "game/dungeon/stages/StageOrder.h"
#include "tree/base/DataAsset.h"
#include "tree/base/SkillBranch.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class ArenaSlotAsset;
class DungeonArenaLeaf;
class DungeonStageLeaf;
class EnemyGradeAsset;
struct FEnemyGradeData;

/// One kind of enemy, and its share of a legion.
struct FEnemyLegionDepotData {
    Ptr<EnemyGradeAsset> enemy;
    int count = 0;
    static void Describe(RecordBuilder<FEnemyLegionDepotData>& record);
};

/// The enemies that replace the former ones in the course of a fight.
struct FEnemyLegionTaskData {
    /// The share of the fight's time after which they come.
    float progress = 0;
    std::vector<FEnemyLegionDepotData> depots;
    Ptr<ArenaSlotAsset> slot; ///< Content may set it, but the enemies appear where the arena chooses.
    static void Describe(RecordBuilder<FEnemyLegionTaskData>& record);
};

/// The enemies with which a fight begins, and how they change later.
struct FEnemyLegionData {
    std::vector<FEnemyLegionDepotData> depots;
    std::vector<FEnemyLegionTaskData> tasks;
    static void Describe(RecordBuilder<FEnemyLegionData>& record);
};

/// One kind of enemy during a fight.
struct FEnemyLegionDepotObject {
    FEnemyLegionDepotData data;
    /// How many more enemies of this kind should be alive.
    float stack = 0;
};

/// Decides which enemies a fight sends. The kinds share the supply budget by their counts. A new enemy takes one from
/// the stack of its kind, and a death gives it back, so that the living are mixed as the counts say.
class EnemyLegionLeaf : public SkillLeaf {
    ZORVAN_CLASS(EnemyLegionLeaf, SkillLeaf)
public:
    const FEnemyLegionData* thisData = nullptr;

    /// Prepares the legion. The enemy director must have set its budget before.
    void Init(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;
    virtual void Generate(DungeonStageLeaf* stage, FProbe* probe);
    virtual void Remove(const FEnemyGradeData* grade);
    /// Replaces the kinds of enemies. A kind that had some of its stack left begins with that much less.
    void ChangeDepots(const std::vector<FEnemyLegionDepotData>& depots);
    /// Picks the next enemy at random, by the stacks. Returns null if there are none.
    FEnemyGradeData* RandGrade();

    DungeonArenaLeaf* GetArena() const { return thisArena; }
    void SetArena(DungeonArenaLeaf* value);
    const std::vector<FEnemyLegionDepotObject>& GetDepots() const { return enemyDepotList; }

private:
    DungeonArenaLeaf* thisArena = nullptr;
    float enemyTotalSupply = 0;
    std::vector<FEnemyLegionDepotObject> enemyDepotList;
    std::size_t taskIndex = 0;
};

/// Holds the enemies of a fight, and how they change while it lasts.
class EnemyLegionSourceAsset : public DataAsset {
    ZORVAN_CLASS(EnemyLegionSourceAsset, DataAsset)
public:
    FEnemyLegionData legion;

    void DataLoaded() override;
    EnemyLegionLeaf* CreateLegion(DungeonArenaLeaf* arena, FProbe* probe = nullptr);
};

/// A legion that an arena can have, and its weight when one is picked at random.
struct FCombatArenaEnemyLegionPrior {
    Ptr<EnemyLegionSourceAsset> source;
    float prior = 1;
    static void Describe(RecordBuilder<FCombatArenaEnemyLegionPrior>& record);
};

/// The legions of an arena, from one position of a run on.
struct FEnemyOrderData : FStageOrderData {
    std::vector<FCombatArenaEnemyLegionPrior> legions;

    /// Picks one of the legions at random, by their weights.
    EnemyLegionSourceAsset* RandLegion() const;
    static void Describe(RecordBuilder<FEnemyOrderData>& record);
};

/// One entry in an arena's list of legions.
class EnemyOrderSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(EnemyOrderSourceBranch, SkillSourceBranch)
public:
    FEnemyOrderData order;

    void DataLoaded() override;
};

} // namespace Zorvan::Game
