#pragma once

#include <vector>

#include "earlier/dungeon/RoomEnemyTable.h"
#include "framework/actors/ActorComponent.h"
#include "framework/actors/SourceComponent.h"

namespace Zorvan::Game::Earlier {

/// The rectangles in which the enemies of an EnemyGenerator_Deprecate appear: the colliders of its node.
class EnemySpawnArea_Deprecate : public ActorComponent {
    ZORVAN_CLASS(EnemySpawnArea_Deprecate, ActorComponent)
public:
    void OnCreate() override;
    Vec3 GetSpawnPoint() const;

private:
    std::vector<Ptr<Collider>> spawnAreas;
};

/// One mixture of enemies for three waves.
struct EnemyGenerateStockGroup {
    std::vector<EnemyGenerateStock> enemies;
    int prior = 0;
    RandInt total;

    static void Describe(RecordBuilder<EnemyGenerateStockGroup>& record);
};

/// The mixtures of a room with endless waves.
class EnemyGenerateList_Deprecate : public SourceComponent {
    ZORVAN_CLASS(EnemyGenerateList_Deprecate, SourceComponent)
public:
    std::vector<EnemyGenerateStockGroup> groups;
};

/// One kind of enemy of a group, and how many of it have come.
struct EnemyGenerateSource {
    Ptr<Enemy> source;
    RandInt stock;
    int enemyPrior = 0;

    std::vector<Ptr<Enemy>> spawnedEnemies;
    int stockCount = 0;

    bool HasStock() const { return source && std::ssize(spawnedEnemies) < stockCount; }

    static void Describe(RecordBuilder<EnemyGenerateSource>& record);
};

/// A limit for the enemies of a group that live at the same time, with its weight among such limits.
struct EnemyGroupMaxLiving {
    int maxLiving = 0;
    int maxLivingPrior = 0;

    static void Describe(RecordBuilder<EnemyGroupMaxLiving>& record);
};

/// One step of a sequence: enemies that come until their stocks are used up, only so many at a time.
struct EnemyGenerateGroup {
    std::vector<EnemyGenerateSource> enemies;
    std::vector<EnemyGroupMaxLiving> maxLivingRandList;
    int maxLivingCount = 1;

    /// Returns the kinds that have some of their stock left.
    std::vector<EnemyGenerateSource*> GetValidEnemies();

    static void Describe(RecordBuilder<EnemyGenerateGroup>& record);
};

/// A sequence of groups.
class EnemyGenerateData_Deprecate : public SourceComponent {
    ZORVAN_CLASS(EnemyGenerateData_Deprecate, SourceComponent)
public:
    std::vector<EnemyGenerateGroup> groups;
};

/// A sequence with the area in which it appears.
struct EnemyRoomSource {
    Ptr<EnemyGenerateData_Deprecate> room;
    Ptr<EnemySpawnArea_Deprecate> area;

    /// Returns null when the sequence is shorter.
    EnemyGenerateGroup* GetGroup(int order) const;

    static void Describe(RecordBuilder<EnemyRoomSource>& record);
};

/// Sequences that run side by side.
struct EnemyRoomAreaList {
    std::vector<EnemyRoomSource> roomList;

    static void Describe(RecordBuilder<EnemyRoomAreaList>& record);
};

/// One fight that a stage may get, with its weight.
struct EnemyRoomAreaSelection {
    EnemyRoomAreaList data;
    int areaPrior = 0;

    static void Describe(RecordBuilder<EnemyRoomAreaSelection>& record);
};

/// The fights of which one stage gets one.
struct EnemyRoomSelector {
    std::vector<EnemyRoomAreaSelection> roomRandList;

    static void Describe(RecordBuilder<EnemyRoomSelector>& record);
};

} // namespace Zorvan::Game::Earlier
