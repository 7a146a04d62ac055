#pragma once

#include <vector>

#include "engine/content/AssetReference.h"
#include "engine/core/Log.h"
#include "tree/base/Leaf.h"

namespace Zorvan::Game {

class DungeonArenaLeaf;
class DungeonRoomBranch;

/// Loads the template of a room in the background. All arenas with this room share the loader. If loading fails, the
/// run cannot continue, and the player returns home.
class RoomAsyncLoaderLeaf : public Leaf {
    ZORVAN_CLASS(RoomAsyncLoaderLeaf, Leaf)
public:
    AssetReference* roomReferenceData = nullptr;

    /// Starts loading. RoomLoaded is called on the arenas later, never during this call.
    void StartLoad();
    /// Makes the loader call RoomLoaded on the arena when the room is loaded. Does nothing if the room is already
    /// loaded.
    void Subscribe(DungeonArenaLeaf* arena);
    /// Waits until the room is loaded.
    void WaitLoading();
    void LoadFinished(AssetRequest* operation);
    /// Returns a new inactive copy of the room. If the template is still being loaded, waits for it. Returns null if
    /// loading has failed.
    DungeonRoomBranch* SpawnRoom();

private:
    Ptr<DungeonRoomBranch> roomClassObject;
    float loadStartTimeValue = 0;
    Ref<AssetRequest> operationHandle;
    bool isFinished = false;
    std::vector<DungeonArenaLeaf*> subscribeAreaList;

    void Tell(LogLevel level, const std::string& message) const;
};

} // namespace Zorvan::Game
