#pragma once

#include <vector>

#include "earlier/dungeon/RoomEnemyTable.h"
#include "framework/actors/ActorComponent.h"
#include "framework/actors/SourceComponent.h"

namespace Zorvan::Game::Earlier {

/// The area in which an EnemyGenerator_Deprecate spawns enemies. It consists of all colliders on this node.
class EnemySpawnArea_Deprecate : public ActorComponent {
    ZORVAN_CLASS(EnemySpawnArea_Deprecate, ActorComponent)
public:
    void OnCreate() override;
    Vec3 GetSpawnPoint() const;

private:
    std::vector<Ptr<Collider>> spawnAreas;
};

/// A mix of enemies that an EnemyGenerator_Deprecate spawns in three waves.
struct EnemyGenerateStockGroup {
    std::vector<EnemyGenerateStock> enemies;
    int prior = 0;
    RandInt total;

    static void Describe(RecordBuilder<EnemyGenerateStockGroup>& record);
};

/// The enemy mixes for a room with endless waves. One mix is picked at random for every three waves.
class EnemyGenerateList_Deprecate : public SourceComponent {
    ZORVAN_CLASS(EnemyGenerateList_Deprecate, SourceComponent)
public:
    std::vector<EnemyGenerateStockGroup> groups;
};

/// One kind of enemy in an EnemyGenerateGroup. It says how many enemies of this kind may spawn, and lists those that
/// have spawned.
struct EnemyGenerateSource {
    Ptr<Enemy> source;
    RandInt stock;
    int enemyPrior = 0;

    std::vector<Ptr<Enemy>> spawnedEnemies;
    int stockCount = 0;

    bool HasStock() const { return source && std::ssize(spawnedEnemies) < stockCount; }

    static void Describe(RecordBuilder<EnemyGenerateSource>& record);
};

/// A possible limit for the number of living enemies in a group. Each group picks one of its limits at random, with
/// maxLivingPrior as the weight.
struct EnemyGroupMaxLiving {
    int maxLiving = 0;
    int maxLivingPrior = 0;

    static void Describe(RecordBuilder<EnemyGroupMaxLiving>& record);
};

/// A group of enemies in a fight. Enemies spawn until the stocks of all kinds are used up, and at most maxLivingCount
/// are alive at a time.
struct EnemyGenerateGroup {
    std::vector<EnemyGenerateSource> enemies;
    std::vector<EnemyGroupMaxLiving> maxLivingRandList;
    int maxLivingCount = 1;

    /// Returns the entries of `enemies` whose stock is not used up yet.
    std::vector<EnemyGenerateSource*> GetValidEnemies();

    static void Describe(RecordBuilder<EnemyGenerateGroup>& record);
};

/// The enemy groups of a fight. Each group spawns when all enemies of the previous group are dead.
class EnemyGenerateData_Deprecate : public SourceComponent {
    ZORVAN_CLASS(EnemyGenerateData_Deprecate, SourceComponent)
public:
    std::vector<EnemyGenerateGroup> groups;
};

/// A sequence of enemy groups, and the area in which they spawn.
struct EnemyRoomSource {
    Ptr<EnemyGenerateData_Deprecate> room;
    Ptr<EnemySpawnArea_Deprecate> area;

    /// Returns the enemy group at this index, or null if there is none.
    EnemyGenerateGroup* GetGroup(int order) const;

    static void Describe(RecordBuilder<EnemyRoomSource>& record);
};

/// Several sequences of enemy groups. All sequences spawn at the same time.
struct EnemyRoomAreaList {
    std::vector<EnemyRoomSource> roomList;

    static void Describe(RecordBuilder<EnemyRoomAreaList>& record);
};

/// One possible fight of a stage, and its weight when the stage's fight is picked at random.
struct EnemyRoomAreaSelection {
    EnemyRoomAreaList data;
    int areaPrior = 0;

    static void Describe(RecordBuilder<EnemyRoomAreaSelection>& record);
};

/// The possible fights of one stage. One of them is picked at random.
struct EnemyRoomSelector {
    std::vector<EnemyRoomAreaSelection> roomRandList;

    static void Describe(RecordBuilder<EnemyRoomSelector>& record);
};

} // namespace Zorvan::Game::Earlier
