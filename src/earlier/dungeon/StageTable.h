#pragma once

#include <vector>

#include "earlier/buildings/PickupType.h"
#include "earlier/dungeon/RoomType.h"
#include "engine/content/AssetReference.h"
#include "engine/core/Object.h"

namespace Zorvan::Game::Earlier {

/// A group of pickups that a room may offer, and how likely that is.
struct RoomPickupGroupData {
    PickupGroup group = PickupGroup::major;
    float spawnRate = 0; ///< The chance in percent that the room offers a pickup of the group.

    static void Describe(RecordBuilder<RoomPickupGroupData>& record);
};

/// Makes a random check for each entry with its spawnRate. Returns the groups whose check succeeded.
std::vector<PickupGroup> RollPickupGroups(const std::vector<RoomPickupGroupData>& candidates);

/// One room of a stage as content describes it: its type and the pickups that it may offer.
struct RoomOrder {
    RoomType roomType = RoomType::normal;
    std::vector<RoomPickupGroupData> pickupGroups;

    /// Returns whether the room has a fight. Nothing calls this.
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

/// A room template, and its weight when one template of a list is picked at random.
struct RoomSource {
    AssetReference room;
    int roomPrior = 0;

    static void Describe(RecordBuilder<RoomSource>& record);
};

/// The room templates that one stage may use.
class StageRoomTable : public Asset {
    ZORVAN_CLASS(StageRoomTable, Asset)
public:
    RoomSource enterRoom;
    std::vector<RoomSource> normalRoomRands, midBossRoomRands, bossRoomRands;

    /// Returns a random template, picked by weight. The reference is empty if the list is empty.
    static AssetReference GetRandRoom(const std::vector<RoomSource>& list);
    AssetReference GetRandNormalRoom() const { return GetRandRoom(normalRoomRands); }
    AssetReference GetRandMidbossRoom() const { return GetRandRoom(midBossRoomRands); }
    AssetReference GetRandBossRoom() const { return GetRandRoom(bossRoomRands); }
};

/// A StageRoomTable, and its weight when one table of a list is picked at random.
struct StageRoomTablePrior {
    Ptr<StageRoomTable> roomTable;
    int prior = 0;

    static void Describe(RecordBuilder<StageRoomTablePrior>& record);
};

/// The StageRoomTables from which a run picks one for each stage.
class StageTable : public Asset {
    ZORVAN_CLASS(StageTable, Asset)
public:
    std::vector<StageRoomTablePrior> roomTables;

    /// Returns a random table, picked by weight, or null if roomTables is empty. Nothing calls this.
    StageRoomTable* GetRandTable() const;
};

} // namespace Zorvan::Game::Earlier
