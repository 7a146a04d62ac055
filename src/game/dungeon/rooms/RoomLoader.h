#pragma once

#include <vector>

#include "engine/content/AssetReference.h"
#include "engine/core/Log.h"
#include "tree/base/Leaf.h"

namespace Zorvan::Game {

class DungeonArenaLeaf;
class DungeonRoomBranch;

/// Loads the template of one room in the background, for all arenas that play in it. A run whose room can't be loaded
/// can't go on, and is left.
class RoomAsyncLoaderLeaf : public Leaf {
    ZORVAN_CLASS(RoomAsyncLoaderLeaf, Leaf)
public:
    /// The end is never reported from inside this call.
    void StartLoad();
    /// The arena hears RoomLoaded, unless the room is loaded already.
    void Subscribe(DungeonArenaLeaf* arena);
    void WaitLoading();
    void LoadFinished(AssetRequest* operation);
    /// A new room, switched off; it waits for the load if it must. None when that has failed.
    DungeonRoomBranch* SpawnRoom();

    AssetReference* roomReferenceData = nullptr;

private:
    Ptr<DungeonRoomBranch> roomClassObject;
    float loadStartTimeValue = 0;
    Ref<AssetRequest> operationHandle;
    bool isFinished = false;
    std::vector<DungeonArenaLeaf*> subscribeAreaList;

    void Tell(LogLevel level, const std::string& message) const;
};

} // namespace Zorvan::Game
