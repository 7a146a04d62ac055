#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "earlier/dungeon/StageTable.h"

namespace Zorvan::Game::Earlier {

/// The load of one room's template, which all rooms of a run with that template share.
struct RoomAsyncHandle {
    explicit RoomAsyncHandle(AssetReference reference) : reference(std::move(reference)) {}

    AssetReference reference;
    Ref<AssetRequest> handle; ///< Null until the load has begun.
    Ptr<Room> roomSource;     ///< Null until the load has ended, and when it has failed.
    double loadStartTime = 0; ///< Seconds of real time.
    bool isReported = false;  ///< Whether the room generator has dealt with the end of the load.
};

/// One room of a run, as it was planned at the run's beginning.
struct RoomScene {
    RoomAsyncHandle* roomHandle = nullptr; ///< Belongs to the room generator.
    RoomType roomType = RoomType::normal;
    std::vector<PickupGroup> pickupGroups;

    Room* GetRoomSource() const;
    bool IsBattleRoom() const { return IsBattleRoomType(roomType); }
    bool IsBossRoom() const { return IsBossRoomType(roomType); }
    /// Takes the order's type, and rolls which of its groups the room offers.
    void BuildPickups(const RoomOrder& roomOrder);
};

/// One stage of a run.
struct StageScene {
    Ptr<StageRoomTable> roomTable;
    std::vector<RoomScene> roomScenes;
};

} // namespace Zorvan::Game::Earlier
