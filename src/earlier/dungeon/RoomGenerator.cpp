/*
 * Plans a run as stages of room scenes, loads the templates behind them and moves the hero from
 * room to room. Init picks a room table for each stage and turns its room orders into scenes,
 * which point at load handles in roomSourceCache. StartGenerate then loads the stage, and the
 * first room is entered once its template arrives. After that, MoveNext either starts the next
 * fight in the same room or opens gates, and EnterGate waits for the chosen room before it
 * replaces the current one. stageId and roomId hold the current place, which the getters without
 * arguments read.
 */
#include "earlier/dungeon/RoomGenerator.h"

#include "earlier/audio/MusicPlayer.h"
#include "earlier/buildings/GateTrigger.h"
#include "earlier/buildings/Pickup.h"
#include "earlier/buildings/PickupBuilding.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/dungeon/EnemyGenerator.h"
#include "earlier/dungeon/Room.h"
#include "earlier/dungeon/RoomEnterEffectPlayer.h"
#include "earlier/screens/battle/EarlierBattleWindow.h"
#include "earlier/shell/EarlierCameraMovement.h"
#include "earlier/shell/Game_Deprecate.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(RoomGenerator) {
    ZORVAN_REQUIRED(_stageTable, _stageRoomOrderTables, _newPlayerRoomOrder, _newPlayerRoomTable, _clearEffect,
                    _gateTrigger, _battleGatePickup, _nextGatePickup, _bossGatePickup, _homeGatePickup);
    ZORVAN_OPTIONAL(_enterDelay);
}

namespace {

bool IsFirstBattleRun() { return Game_Deprecate::GetDefaultPlayer()->IsNewStage(); }

} // namespace

// Planning the run.

void RoomGenerator::Init(BattleGameMode& mode) {
    gameMode = &mode;
    ParseStageTable();
    BuildStages();
    if (_clearEffect) _clearEffect->Init();
}

void RoomGenerator::ParseStageTable() {
    stageRoomTableList.clear();
    if (IsFirstBattleRun()) {
        stageRoomTableList.push_back(_newPlayerRoomTable);
        return;
    }
    if (!_stageTable || _stageTable->roomTables.empty()) return;
    // Tables are drawn by weight from a copy, and a drawn table is removed so that stages differ.
    // The last one stays: with three order tables and two room tables, stages 1 and 2 both use the
    // table that stage 0 left over.
    std::vector<StageRoomTablePrior> left = _stageTable->roomTables;
    for (std::size_t stage = 0; stage < _stageRoomOrderTables.size(); ++stage) {
        const auto picked =
            left.begin() +
            std::max(0, CollectionExtention::RandomElementAt(left, std::mem_fn(&StageRoomTablePrior::prior)));
        stageRoomTableList.push_back(picked->roomTable);
        if (left.size() > 1) left.erase(picked);
    }
}

void RoomGenerator::BuildStages() {
    // Scenes hold pointers into roomSourceCache, so both are cleared together.
    stageSceneList.clear();
    roomSourceCache.clear();
    // GetStageCount() is the number of stages built so far, which is the index of the one being
    // built. A null table still gets an empty stage, so that later stages keep their index.
    for (StageRoomTable* table : stageRoomTableList)
        stageSceneList.push_back(table ? BuildStage(*table, GetStageCount()) : StageScene());
}

StageScene RoomGenerator::BuildStage(StageRoomTable& roomTable, int stage) {
    // Each template is drawn once per stage, so all rooms that map to normalRoom share one handle.
    // MoveNext compares these handles to tell whether the hero can stay in the same room.
    RoomAsyncHandle* const enterRoom = CollectRoom(roomTable.enterRoom.room);
    RoomAsyncHandle* const normalRoom = CollectRoom(roomTable.GetRandNormalRoom());
    RoomAsyncHandle* const midBossRoom = CollectRoom(roomTable.GetRandMidbossRoom());
    RoomAsyncHandle* const bossRoom = CollectRoom(roomTable.GetRandBossRoom());
    const auto handleFor = [&](RoomType roomType) -> RoomAsyncHandle* {
        switch (roomType) {
        case RoomType::normal:
        case RoomType::elite:
        case RoomType::random: return normalRoom;
        case RoomType::midBoss: return midBossRoom;
        case RoomType::boss: return bossRoom;
        case RoomType::enter: return enterRoom;
        default: return nullptr;
        }
    };

    StageScene scene{&roomTable, {}};
    const RoomOrderTable* orders = IsFirstBattleRun() ? _newPlayerRoomOrder.Get() : GetRoomOrderTable(stage);
    if (!orders) return scene;
    for (const RoomOrder& order : orders->roomOrders) {
        RoomScene roomScene;
        roomScene.BuildPickups(order);
        roomScene.roomHandle = handleFor(order.roomType);
        // A skipped order leaves no gap: the rooms after it move down one index in roomScenes.
        if (roomScene.roomHandle)
            scene.roomScenes.push_back(std::move(roomScene));
        else
            Log::Error(orders->GetName(), ": a rest, shop or exit room has no template, and is left out of its stage");
    }
    return scene;
}

RoomAsyncHandle* RoomGenerator::CollectRoom(const AssetReference& reference) {
    // try_emplace keeps an existing entry, so the same id yields the same handle. A map never
    // moves its elements, so the pointer stays valid while more rooms are added.
    return &roomSourceCache.try_emplace(reference.GetId(), reference).first->second;
}

// Loading.

void RoomGenerator::PreloadStageRooms(int stage) {
    // A stage without a first room ends the battle here only if no room has been entered yet.
    // Later in the run nothing is loaded, and EnterRoom quits when the hero takes the gate.
    if (GetRoomScene(stage, 0)) {
        for (const RoomScene& scene : stageSceneList[stage].roomScenes) PreLoadRoom(*scene.roomHandle);
    } else if (!room) {
        Log::Error(GetNode().GetPath(), ": stage ", stage, " has no room to begin with");
        gameMode->QuitBattle();
    }
}

void RoomGenerator::PreLoadRoom(RoomAsyncHandle& handle) {
    // Rooms that share a template pass the same handle, so the template is loaded once.
    if (handle.handle) return;
    handle.loadStartTime = Time::GetRealNow();
    handle.handle = &handle.reference.Load();
    StartRoutine(AwaitLoad(handle));
    Log::Info("PreLoad Room");
}

/// Waits until the template has loaded. This takes at least one frame, so that the game never starts while the scene is
/// still being created.
Routine RoomGenerator::AwaitLoad(RoomAsyncHandle& handle) {
    do co_await NextFrame();
    while (!handle.handle->IsDone());
    LoadRoomComplete(handle.handle->GetResult(), handle);
}

void RoomGenerator::LoadRoomComplete(Node* result, RoomAsyncHandle& handle) {
    // This is set on failure too, since EnterRoom waits for it and would otherwise never stop
    // waiting.
    handle.isReported = true;
    handle.roomSource = result ? result->Get<Room>() : nullptr;
    if (!handle.roomSource) {
        Log::Error("Load room error!");
        gameMode->QuitBattle();
        return;
    }
    const auto milliseconds = static_cast<int>((Time::GetRealNow() - handle.loadStartTime) * 1000);
    Log::Info("Load room '", result->name, "' completed (", milliseconds, "ms)");
    // Templates may finish in any order. Each one that loads before the hero has a room tries to
    // start the game, and EnterFirstRoom does nothing until the template of room 0 is there.
    if (!room && !gameMode->IsLeaving()) EnterFirstRoom();
}

// Entering rooms.

void RoomGenerator::EnterFirstRoom() {
    Room* source = GetRoomSource(stageId, 0);
    if (!source) return;
    gameMode->GameStart();
    EnterRoom(*source, stageId, roomId);
}

void RoomGenerator::EnterGate(const GateTrigger& trigger) { StartRoutine(EnterRoom(trigger.stageId, trigger.roomId)); }

Routine RoomGenerator::EnterRoom(int stage, int index) {
    // A place without a scene, such as Home, skips the wait and ends the battle below.
    if (const RoomScene* scene = GetRoomScene(stage, index); scene && !scene->GetRoomSource()) {
        Log::Info("Waiting for room ", stage, "-", index);
        PreLoadRoom(*scene->roomHandle);
        while (!scene->roomHandle->isReported) co_await NextFrame();
    }
    if (Room* source = GetRoomSource(stage, index)) {
        EnterRoom(*source, stage, index);
    } else {
        Log::Error("Load room ", stage, "-", index, " error!");
        gameMode->QuitBattle();
    }
}

void RoomGenerator::EnterRoom(Room& roomSource, int stage, int index) {
    // The place is set first because StartFight, called inside EnterRoom, takes the room type from
    // it.
    stageId = stage;
    roomId = index;
    EnterRoom(roomSource);
    RefreshStageInfo();
}

void RoomGenerator::EnterRoom(Room& roomSource) {
    if (&roomSource == room) return;
    if (room) room->Dead();
    room = &Instantiate(roomSource);
    room->Init(*gameMode);
    if (room->enterEffect)
        room->enterEffect->Play();
    else
        room->TeleportHero(_enterDelay);
    if (MusicPlayer* music = gameMode->cameraMovement->GetMusicPlayer()) music->SetMusic(room->backgroundMusic);
    if (gameMode->hero) StartFight();
}

void RoomGenerator::StartRoom(Place place) {
    // The room object stays. Only the place moves on, which changes the room type and the pickups
    // that the getters report.
    stageId = place.stage;
    roomId = place.index;
    StartFight();
    RefreshStageInfo();
}

void RoomGenerator::StartFight() {
    if (IsBattleRoom() && gameMode->enemyGenerator) gameMode->enemyGenerator->StartGenerate();
}

void RoomGenerator::RefreshStageInfo() { gameMode->battleWindow->RefreshStageInfo(); }

// Leading on.

std::optional<RoomGenerator::Place> RoomGenerator::GetNextRoomId() {
    // In a run of two stages with five rooms each, 0-3 leads to 0-4, 0-4 to 1-0, and 1-4 to
    // nothing. Crossing into a new stage starts its loading here, before the gate to it opens.
    if (GetRoomScene(stageId, roomId + 1)) return Place{stageId, roomId + 1};
    if (stageId + 1 >= GetStageCount()) return std::nullopt;
    PreloadStageRooms(stageId + 1);
    return Place{stageId + 1, 0};
}

void RoomGenerator::MoveNext() {
    const std::optional<Place> next = GetNextRoomId();
    if (!next) {
        OpenGate(_homeGatePickup, Place(), 0);
        return;
    }
    const RoomScene* scene = GetRoomScene();
    const RoomScene* nextScene = GetRoomScene(next->stage, next->index);
    if (scene && nextScene && scene->roomHandle == nextScene->roomHandle) {
        StartRoom(*next);
    } else if (next->stage == stageId) {
        // nextScene can't be null here, as GetNextRoomId returns a place in the current stage only
        // after finding its scene.
        OpenGate(nextScene->IsBossRoom() ? _bossGatePickup : _battleGatePickup, *next, 0);
    } else {
        OpenGate(_nextGatePickup, *next, 0);
        OpenGate(_homeGatePickup, Place(), 1);
    }
}

void RoomGenerator::OpenGate(Pickup* pickup, Place place, int gateIndex) {
    PickupBuilding* gate = room ? CollectionExtention::Get(room->gates, gateIndex).Get() : nullptr;
    if (!gate || !pickup) return;
    GateTrigger& trigger = Instantiate(*_gateTrigger, gate->slot);
    trigger.InitPickup(*pickup, gate->slot);
    trigger.stageId = place.stage;
    trigger.roomId = place.index;
    trigger.pickupGenerator = gameMode->pickupGenerator;
    trigger.GetNode().SetActive(false);
    gate->Open(trigger);
}

void RoomGenerator::ShowClearEffect() {
    if (_clearEffect) _clearEffect->Play();
}

void RoomGenerator::KillStage() {
    if (!room) return;
    if (IsBossRoomType(GetRoomType()))
        gameMode->enemyGenerator->KillAll();
    else if (IsBattleRoom())
        ShowClearEffect();
    else
        room->Clear();
}

// Questions.

const RoomScene* RoomGenerator::GetRoomScene(int stage, int index) const {
    // The result points into stageSceneList, so it holds until BuildStages runs again. Home is -1
    // and fails the index check.
    if (!NumberExtention::IsValidIndex(stage, stageSceneList)) return nullptr;
    const std::vector<RoomScene>& scenes = stageSceneList[stage].roomScenes;
    return NumberExtention::IsValidIndex(index, scenes) ? &scenes[index] : nullptr;
}

Room* RoomGenerator::GetRoomSource(int stage, int index) const {
    // Null also means that the template hasn't loaded yet; EnterRoom and EnterFirstRoom rely on
    // this.
    const RoomScene* scene = GetRoomScene(stage, index);
    return scene ? scene->GetRoomSource() : nullptr;
}

StageRoomTable* RoomGenerator::GetRoomTable(int stage) const {
    return CollectionExtention::Get(stageRoomTableList, stage);
}

RoomOrderTable* RoomGenerator::GetRoomOrderTable(int stage) const {
    return CollectionExtention::Get(_stageRoomOrderTables, stage);
}

RoomType RoomGenerator::GetRoomType(int stage, int index) const {
    const RoomScene* scene = GetRoomScene(stage, index);
    return scene ? scene->roomType : RoomType::exit;
}

std::vector<PickupGroup> RoomGenerator::GetPickupGroups() const {
    const RoomScene* scene = GetRoomScene();
    return scene ? scene->pickupGroups : std::vector<PickupGroup>();
}

int RoomGenerator::GetBossRoomId(int stage) const {
    const RoomOrderTable* table = GetRoomOrderTable(stage);
    if (!table) return -1;
    const auto found = std::ranges::find_if(table->roomOrders, &RoomOrder::IsBossRoom);
    return found == table->roomOrders.end() ? -1 : static_cast<int>(found - table->roomOrders.begin());
}

} // namespace Zorvan::Game::Earlier
