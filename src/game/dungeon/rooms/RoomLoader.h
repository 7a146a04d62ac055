#pragma once

#include <vector>

#include "engine/content/AssetReference.h"
#include "engine/core/Log.h"
#include "tree/base/Leaf.h"

namespace Zorvan::Game {

class DungeonArenaLeaf;
class DungeonRoomBranch;

/// Loads the template of one room in the background, for all arenas that play in it. If that fails the run can't go on,
/// and the player returns home.
class RoomAsyncLoaderLeaf : public Leaf {
    ZORVAN_CLASS(RoomAsyncLoaderLeaf, Leaf)
public:
    AssetReference* roomReferenceData = nullptr;

    /// Begins to load. The arenas hear of the end later, never during this call.
    void StartLoad();
    /// Lets an arena hear when the room is loaded. It hears nothing if that is so already.
    void Subscribe(DungeonArenaLeaf* arena);
    /// Waits until the room is loaded.
    void WaitLoading();
    void LoadFinished(AssetRequest* operation);
    /// Returns a new room, which is still switched off. It waits for the end of the load if it must, and returns null
    /// if the load has failed.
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
