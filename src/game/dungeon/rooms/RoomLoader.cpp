/*
 * Loads the template of a room once and hands out copies of it. StartLoad begins the request,
 * LoadFinished stores the template and tells the subscribed arenas, and SpawnRoom makes a copy,
 * waiting first if the template is not there yet. Log messages go through the same list of
 * subscribers, so an arena must subscribe before StartLoad for its title to appear in them.
 */
#include "game/dungeon/rooms/RoomLoader.h"

#include "engine/core/Log.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "framework/timers/ComponentExtension.h"
#include "game/dungeon/arenas/DungeonArena.h"
#include "game/dungeon/rooms/Room.h"
#include "game/dungeon/stages/DungeonStage.h"
#include "game/shell/DungeonGameMode.h"

namespace Zorvan::Game {

void RoomAsyncLoaderLeaf::StartLoad() {
    const bool isTakenOver = roomReferenceData->GetRequest() != nullptr;
    loadStartTimeValue = static_cast<float>(Time::GetNow());
    operationHandle = &roomReferenceData->Load();
    if (operationHandle->IsDone())
        ComponentExtension::InvokeNextFrame(*GetObject(), [this] { LoadFinished(operationHandle); });
    else
        operationHandle->OnCompleted().Add({this, &RoomAsyncLoaderLeaf::LoadFinished});
    if (!isTakenOver) Tell(LogLevel::Info, "Load room {0} started.");
}

void RoomAsyncLoaderLeaf::Subscribe(DungeonArenaLeaf* arena) {
    if (!roomClassObject) subscribeAreaList.push_back(arena);
}

void RoomAsyncLoaderLeaf::WaitLoading() {
    operationHandle->Wait();
    LoadFinished(operationHandle);
}

void RoomAsyncLoaderLeaf::LoadFinished(AssetRequest* operation) {
    // The completion callback and WaitLoading can both arrive here for the same request. The first
    // call does the work, and later calls return at once.
    if (std::exchange(isFinished, true)) return;
    const Node* room = operation->GetResult();
    roomClassObject = room ? room->Get<DungeonRoomBranch>() : nullptr;
    if (!roomClassObject) {
        Tell(LogLevel::Error, "Load room {0} error!");
        if (DungeonGameModeBranch* mode = DungeonGameModeBranch::Get()) mode->Quit();
        return;
    }
    // roomClassObject is already set here, so an arena that calls Subscribe from RoomLoaded does
    // not change the list during this loop.
    for (DungeonArenaLeaf* arena : subscribeAreaList) arena->RoomLoaded();
    const int milliseconds = static_cast<int>((static_cast<float>(Time::GetNow()) - loadStartTimeValue) * 1000) % 1000;
    // Format turns {{0}} into {0}, which Tell then replaces by the title of each arena. The list
    // is cleared afterwards because Tell still needs it.
    Tell(LogLevel::Info, Format("Load room {{0}} ({0}) completed. ({1}ms)", room->name, milliseconds));
    subscribeAreaList.clear();
}

DungeonRoomBranch* RoomAsyncLoaderLeaf::SpawnRoom() {
    if (!roomClassObject) {
        Tell(LogLevel::Info, "Waiting for room {0}");
        WaitLoading();
    }
    if (!roomClassObject) return nullptr;
    DungeonRoomBranch& room = Instantiate(*roomClassObject);
    room.GetNode().SetActive(false);
    room.Construct();
    return &room;
}

/// Logs a message for each waiting arena. {0} in the message is replaced by the title of the arena.
void RoomAsyncLoaderLeaf::Tell(LogLevel level, const std::string& message) const {
    for (const DungeonArenaLeaf* arena : subscribeAreaList)
        Log::Write(level, Format(message, arena->stagePtr->GetArenaTitle()));
}

} // namespace Zorvan::Game
