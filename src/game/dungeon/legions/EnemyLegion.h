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

/// Other depots that take over in the course of a fight.
struct FEnemyLegionTaskData {
    /// The share of the fight's time after which they do.
    float progress = 0;
    std::vector<FEnemyLegionDepotData> depots;
    Ptr<ArenaSlotAsset> slot;
    static void Describe(RecordBuilder<FEnemyLegionTaskData>& record);
};

struct FEnemyLegionData {
    std::vector<FEnemyLegionDepotData> depots;
    std::vector<FEnemyLegionTaskData> tasks;
    static void Describe(RecordBuilder<FEnemyLegionData>& record);
};

struct FEnemyLegionDepotObject {
    FEnemyLegionDepotData data;
    /// How many more of this kind the legion wants alive.
    float stack = 0;
};

/// Decides which enemies a fight sends. The depots share out the supply budget by their counts; a spawn takes one from
/// its depot and a death gives it back, so the mix of those alive follows the counts.
class EnemyLegionLeaf : public SkillLeaf {
    ZORVAN_CLASS(EnemyLegionLeaf, SkillLeaf)
public:
    /// After the enemy director has set its budget.
    void Init(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;
    virtual void Generate(DungeonStageLeaf* stage, FProbe* probe);
    virtual void Remove(const FEnemyGradeData* grade);
    /// A kind that had some of its stack left begins with that much less.
    void ChangeDepots(const std::vector<FEnemyLegionDepotData>& depots);
    /// None when the depots hold nothing.
    FEnemyGradeData* RandGrade();

    DungeonArenaLeaf* GetArena() const { return thisArena; }
    void SetArena(DungeonArenaLeaf* value);
    void SetData(const FEnemyLegionData* value) { thisData = value; }
    const std::vector<FEnemyLegionDepotObject>& GetDepots() const { return enemyDepotList; }

private:
    DungeonArenaLeaf* thisArena = nullptr;
    const FEnemyLegionData* thisData = nullptr;
    float enemyTotalSupply = 0;
    std::vector<FEnemyLegionDepotObject> enemyDepotList;
    std::size_t taskIndex = 0;
};

/// The enemies of a fight, and how their mix changes while it lasts.
class EnemyLegionSourceAsset : public DataAsset {
    ZORVAN_CLASS(EnemyLegionSourceAsset, DataAsset)
public:
    FEnemyLegionData legion;

    void DataLoaded() override;
    EnemyLegionLeaf* CreateLegion(DungeonArenaLeaf* arena, FProbe* probe = nullptr);
};

struct FCombatArenaEnemyLegionPrior {
    Ptr<EnemyLegionSourceAsset> source;
    float prior = 1;
    static void Describe(RecordBuilder<FCombatArenaEnemyLegionPrior>& record);
};

/// The legions of an arena from one place of a run on.
struct FEnemyOrderData : FStageOrderData {
    std::vector<FCombatArenaEnemyLegionPrior> legions;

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
