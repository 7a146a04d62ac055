/*
 * Registers the data that describes groups of enemies and answers small queries on it: a random
 * spawn point, the kinds with stock left, and the group at an index. The groups hold both authored
 * settings and the state of a running fight, such as spawnedEnemies and stockCount.
 */
#include "earlier/dungeon/EnemyGenerateData_Deprecate.h"

#include "earlier/monsters/Enemy.h"
#include "earlier/spells/SpawnField.h"
#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(EnemySpawnArea_Deprecate);
ZORVAN_RECORD(EnemyGenerateStockGroup, enemies, prior, total);
ZORVAN_FIELDS(EnemyGenerateList_Deprecate, groups);
ZORVAN_RECORD(EnemyGenerateSource, source, stock, enemyPrior);
ZORVAN_RECORD(EnemyGroupMaxLiving, maxLiving, maxLivingPrior);
ZORVAN_RECORD(EnemyGenerateGroup, enemies, maxLivingRandList);
ZORVAN_FIELDS(EnemyGenerateData_Deprecate, groups);
ZORVAN_RECORD(EnemyRoomSource, room, area);
ZORVAN_RECORD(EnemyRoomAreaList, roomList);
ZORVAN_RECORD(EnemyRoomAreaSelection, data, areaPrior);
ZORVAN_RECORD(EnemyRoomSelector, roomRandList);

void EnemySpawnArea_Deprecate::OnCreate() { CollectionExtention::Init(spawnAreas, GetNode().GetAll<Collider>()); }

Vec3 EnemySpawnArea_Deprecate::GetSpawnPoint() const { return SpawnField::PickPoint(spawnAreas, GetNode()); }

std::vector<EnemyGenerateSource*> EnemyGenerateGroup::GetValidEnemies() {
    // The pointers lead into `enemies`, so that vector must not grow or shrink while they are in
    // use.
    std::vector<EnemyGenerateSource*> valid;
    for (EnemyGenerateSource& kind : enemies)
        if (kind.HasStock()) valid.push_back(&kind);
    return valid;
}

EnemyGenerateGroup* EnemyRoomSource::GetGroup(int order) const {
    // The result points into the room's own data, so what a caller writes stays there. Null for an
    // index past the end lets sequences of different length run side by side.
    return room && NumberExtention::IsValidIndex(order, room->groups) ? &room->groups[order] : nullptr;
}

} // namespace Zorvan::Game::Earlier
