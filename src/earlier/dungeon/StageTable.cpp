/*
 * Makes the random choices that turn the content tables of a stage into concrete rooms. Templates
 * and tables are picked by weight, one per call, while pickup groups are rolled one by one.
 */
#include "earlier/dungeon/StageTable.h"

#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"
#include "tree/base/Names.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(RoomPickupGroupData, group, spawnRate);
ZORVAN_RECORD(RoomOrder, roomType, pickupGroups);
ZORVAN_RECORD(RoomSource, room, roomPrior);
ZORVAN_RECORD(StageRoomTablePrior, roomTable, prior);
ZORVAN_DESCRIBE(RoomOrderTable) { ZORVAN_REQUIRED(roomOrders); }
ZORVAN_FIELDS(StageRoomTable, enterRoom, normalRoomRands, midBossRoomRands, bossRoomRands);
ZORVAN_DESCRIBE(StageTable) { ZORVAN_REQUIRED(roomTables); }

// The rolls are independent, so the result can be empty or hold several groups, in the order of
// the candidates. With rates of 100 and 30, the second group joins the first in about 30% of
// calls.
std::vector<PickupGroup> RollPickupGroups(const std::vector<RoomPickupGroupData>& candidates) {
    std::vector<PickupGroup> groups;
    for (const RoomPickupGroupData& candidate : candidates)
        if (NumberExtention::RandPercent(candidate.spawnRate)) groups.push_back(candidate.group);
    return groups;
}

// Weights are relative: priorities 1 and 3 give chances of 25% and 75%.
AssetReference StageRoomTable::GetRandRoom(const std::vector<RoomSource>& list) {
    return CollectionExtention::RandomElement(list, std::mem_fn(&RoomSource::roomPrior)).room;
}

StageRoomTable* StageTable::GetRandTable() const {
    return CollectionExtention::RandomElement(roomTables, std::mem_fn(&StageRoomTablePrior::prior)).roomTable;
}

} // namespace Zorvan::Game::Earlier
