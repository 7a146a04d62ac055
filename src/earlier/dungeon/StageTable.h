#pragma once

#include <vector>

#include "earlier/buildings/PickupType.h"
#include "earlier/dungeon/RoomType.h"
#include "engine/content/AssetReference.h"
#include "engine/core/Object.h"

namespace Zorvan::Game::Earlier {

/// A group of pickups that a room may offer, with the chance of it.
struct RoomPickupGroupData {
    PickupGroup group = PickupGroup::major;
    float spawnRate = 0; ///< The chance in percent that the room offers a pickup of the group.

    static void Describe(RecordBuilder<RoomPickupGroupData>& record);
};

/// Rolls the chance of each entry, and returns the groups that are offered.
std::vector<PickupGroup> RollPickupGroups(const std::vector<RoomPickupGroupData>& candidates);

/// What content says of one room of a stage.
struct RoomOrder {
    RoomType roomType = RoomType::normal;
    std::vector<RoomPickupGroupData> pickupGroups;

    bool IsBattleRoom() const { return IsBattleRoomType(roomType); }
    bool IsBossRoom() const { return IsBossRoomType(roomType); }

    static void Describe(RecordBuilder<RoomOrder>& record);
};

/// The rooms of one stage, in the order in which they are played.
class RoomOrderTable : public Asset {
    ZORVAN_CLASS(RoomOrderTable, Asset)
public:
    std::vector<RoomOrder> roomOrders;
};

/// A room's template with its weight.
struct RoomSource {
    AssetReference room;
    int roomPrior = 0;

    static void Describe(RecordBuilder<RoomSource>& record);
};

/// The templates from which the rooms of one stage are made.
class StageRoomTable : public Asset {
    ZORVAN_CLASS(StageRoomTable, Asset)
public:
    RoomSource enterRoom;
    std::vector<RoomSource> normalRoomRands, midBossRoomRands, bossRoomRands;

    /// Picks a template by weight. The reference is empty when the list is.
    static AssetReference GetRandRoom(const std::vector<RoomSource>& list);
    AssetReference GetRandNormalRoom() const { return GetRandRoom(normalRoomRands); }
    AssetReference GetRandMidbossRoom() const { return GetRandRoom(midBossRoomRands); }
    AssetReference GetRandBossRoom() const { return GetRandRoom(bossRoomRands); }
};

/// A StageRoomTable with its weight in a StageTable.
struct StageRoomTablePrior {
    Ptr<StageRoomTable> roomTable;
    int prior = 0;

    static void Describe(RecordBuilder<StageRoomTablePrior>& record);
};

/// The room tables that the stages of a run may use.
class StageTable : public Asset {
    ZORVAN_CLASS(StageTable, Asset)
public:
    std::vector<StageRoomTablePrior> roomTables;

    /// Picks a table by weight; returns null when there is none.
    StageRoomTable* GetRandTable() const;
};

} // namespace Zorvan::Game::Earlier
