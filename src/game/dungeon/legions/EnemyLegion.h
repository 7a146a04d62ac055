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

/// A kind of enemy in a legion. The higher its `count`, the more enemies of this kind appear.
struct FEnemyLegionDepotData {
    Ptr<EnemyGradeAsset> enemy;
    int count = 0;
    static void Describe(RecordBuilder<FEnemyLegionDepotData>& record);
};

/// A change of the kinds of enemies that appear during a fight. The new kinds replace the previous ones.
struct FEnemyLegionTaskData {
    /// When the enemies change, as a fraction of the fight's duration.
    float progress = 0;
    std::vector<FEnemyLegionDepotData> depots;
    Ptr<ArenaSlotAsset> slot; ///< Has no effect: the arena determines where the enemies appear.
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
    /// The weight with which this kind is picked as the next enemy. See EnemyLegionLeaf.
    float stack = 0;
};

/// Picks each new enemy of a fight at random. Each kind of enemy has a weight, its `stack`. This weight falls by 1 when
/// an enemy of the kind appears, and rises by 1 when one vanishes.
class EnemyLegionLeaf : public SkillLeaf {
    ZORVAN_CLASS(EnemyLegionLeaf, SkillLeaf)
public:
    const FEnemyLegionData* thisData = nullptr;

    /// Sets up the kinds of enemies with which the fight begins. Call this after the enemy director has calculated its
    /// budget.
    void Init(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;
    virtual void Generate(DungeonStageLeaf* stage, FProbe* probe);
    virtual void Remove(const FEnemyGradeData* grade);
    /// Replaces the kinds of enemies. Divides the enemy director's budget among their stacks, in proportion to their
    /// counts. If a kind was already in the list, its old stack is subtracted from its new one.
    void ChangeDepots(const std::vector<FEnemyLegionDepotData>& depots);
    /// Picks the kind of the next enemy at random. The weight of each kind is its `stack`. Returns null if there are no
    /// kinds.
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

/// A file that defines the enemies of a fight, and how they change during the fight.
class EnemyLegionSourceAsset : public DataAsset {
    ZORVAN_CLASS(EnemyLegionSourceAsset, DataAsset)
public:
    FEnemyLegionData legion;

    void DataLoaded() override;
    EnemyLegionLeaf* CreateLegion(DungeonArenaLeaf* arena, FProbe* probe = nullptr);
};

/// A legion that can be picked for an arena. `prior` is its weight in the random choice.
struct FCombatArenaEnemyLegionPrior {
    Ptr<EnemyLegionSourceAsset> source;
    float prior = 1;
    static void Describe(RecordBuilder<FCombatArenaEnemyLegionPrior>& record);
};

/// An entry in an arena's table of legions. It is valid from its position in the run until the position of the next
/// entry.
struct FEnemyOrderData : FStageOrderData {
    std::vector<FCombatArenaEnemyLegionPrior> legions;

    /// Picks one of the legions at random, by their weights.
    EnemyLegionSourceAsset* RandLegion() const;
    static void Describe(RecordBuilder<FEnemyOrderData>& record);
};

/// The component for an entry in an arena's table of legions.
class EnemyOrderSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(EnemyOrderSourceBranch, SkillSourceBranch)
public:
    FEnemyOrderData order;

    void DataLoaded() override;
};

} // namespace Zorvan::Game
