#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "earlier/dungeon/StageTable.h"

namespace Zorvan::Game::Earlier {

/// Loads one room template in the background. All rooms of a run with the same template share one handle.
struct RoomAsyncHandle {
    explicit RoomAsyncHandle(AssetReference reference) : reference(std::move(reference)) {}

    AssetReference reference;
    Ref<AssetRequest> handle; ///< Null until the load has begun.
    Ptr<Room> roomSource;     ///< The room's template. Null while the template is loading, and if loading has failed.
    double loadStartTime = 0; ///< Real time in seconds at which loading began.
    /// True once the template has loaded or failed to load, and RoomGenerator has handled the result.
    bool isReported = false;
};

/// One room of a run. All rooms are planned when the run begins.
struct RoomScene {
    RoomAsyncHandle* roomHandle = nullptr; ///< Loads the template of this room. Owned by RoomGenerator.
    RoomType roomType = RoomType::normal;
    std::vector<PickupGroup> pickupGroups;

    Room* GetRoomSource() const;
    /// Returns whether the room has a fight. Nothing calls this.
    bool IsBattleRoom() const { return IsBattleRoomType(roomType); }
    bool IsBossRoom() const { return IsBossRoomType(roomType); }
    /// Copies the room type from `roomOrder`, and picks at random which of its pickup groups this room offers.
    void BuildPickups(const RoomOrder& roomOrder);
};

/// One stage of a run, with its rooms in the order in which they are played.
struct StageScene {
    Ptr<StageRoomTable> roomTable; ///< Written, but never read.
    std::vector<RoomScene> roomScenes;
};

} // namespace Zorvan::Game::Earlier
