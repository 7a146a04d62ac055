/*
 * Runs a dungeon as a chain of rooms in which each next room is chosen from a few candidates. Init
 * draws the dungeon kinds of the stages, and StartGenerate loads startRoom, whose arrival starts
 * the game. Open then does the same work for each room: it removes the old one, waits for the
 * template, places the new room, generates the candidates behind its gates and loads them ahead of
 * time. Select adds the chosen candidate to builtRooms and opens it. GenerateNext3Stage and its
 * helpers hold a second plan, with a quota of elite fights.
 */
#include "earlier/dungeon/RoomGenerator_Deprecate.h"

#include "earlier/buildings/PickupGenerator.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/dungeon/Room.h"
#include "earlier/dungeon/RoomEnterEffectPlayer.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(RoomGenerator_Deprecate, _battleLevelStages, _nextGenerateInfos, _clearEffect, battleLevel, stageLevel,
              maxStageLevel);

namespace {

/// Returns "stage-room(gate)" for the log.
std::string PlaceText(const RoomInfo_Deprecate& info) {
    return Concat(info.stageId, "-", info.roomId, "(", info.gateId, ")");
}

RoomGenerator_Deprecate::Info NewCandidate(RoomType type, int stageId, int roomId, PickupGroup group,
                                           ItemQuality quality = ItemQuality::Normal) {
    return std::make_shared<RoomInfo_Deprecate>(type, stageId, roomId, group, quality);
}

} // namespace

RoomGenerator_Deprecate::Info RoomGenerator_Deprecate::GetInfo() const { return CollectionExtention::Last(builtRooms); }

PickupGenerator* RoomGenerator_Deprecate::GetPickupGenerator() const { return gameMode->pickupGenerator; }

void RoomGenerator_Deprecate::Init(BattleGameMode& mode) {
    gameMode = &mode;
    BuildStageData();
    if (_clearEffect) _clearEffect->Init();
}

void RoomGenerator_Deprecate::BuildStageData() {
    // The shuffle works on a copy, and its first entries become the stages: with maxStageLevel at
    // 3 and two kinds, the run has two stages. They are appended to stageDataList, so a second
    // Init would add to the first list.
    std::vector<RoomGenerateDataSource> kinds =
        CollectionExtention::Get(_battleLevelStages, battleLevel).battleLevelStageRandList;
    CollectionExtention::Shuffle(kinds);
    for (int i = 0; i < std::min(maxStageLevel, static_cast<int>(kinds.size())); ++i)
        stageDataList.push_back(kinds[i].data);
}

void RoomGenerator_Deprecate::StartGenerate() {
    eliteRoomCount = normalRoomCount = 0;
    // LoadNext loads startRoom only while there is no current room, and LoadRoomComplete starts
    // the game only while builtRooms is empty, so both are reset first.
    builtRooms.clear();
    UnloadCurrentRoom();
    LoadNext();
    GetPickupGenerator()->ResetPickup();
}

void RoomGenerator_Deprecate::ShowClearEffect() {
    if (_clearEffect) _clearEffect->Play();
}

// Loading and entering.

void RoomGenerator_Deprecate::LoadRoom(const Info& info) {
    // stageId is used twice: it picks the dungeon kind of the stage, and then the stage within
    // that kind. Stage 1 reads stages[1] of stageDataList[1].
    const RoomGenerateData_Deprecate* data = CollectionExtention::Get(stageDataList, info->stageId);
    if (!data) return;
    const RoomGenerateStage stage = CollectionExtention::Get(data->stages, info->stageId);
    const AssetReference reference =
        CollectionExtention::Get(stage.rooms, std::max(info->roomId, 0)).GetRoom(info->type);
    // With no template for this type, info is left without a room or a handle, and Open logs an
    // error for it.
    if (reference.GetId().empty()) return;

    info->reference = reference;
    if (const auto cached = roomSourceCache.find(reference.GetId()); cached != roomSourceCache.end()) {
        info->room = cached->second;
        Log::Info("Cache Room ", PlaceText(*info));
        // The template is cached, so no load will end and start the game.
        if (info == startRoom && !currentRoom) StartGame();
    } else {
        info->handle = &info->reference.Load();
        StartRoutine(AwaitLoad(info));
        Log::Info("Load Room ", PlaceText(*info));
    }
}

Routine RoomGenerator_Deprecate::AwaitLoad(Info info) {
    const double startTime = Time::GetRealNow();
    // LoadRoomComplete clears info->handle, so the routine holds the request itself. info is a
    // shared pointer passed by value, which keeps the candidate alive if nextRooms is replaced
    // during the load.
    const Ref<AssetRequest> request = info->handle;
    do co_await NextFrame();
    while (!request->IsDone());
    LoadRoomComplete(request->GetResult(), *info, startTime);
}

void RoomGenerator_Deprecate::LoadRoomComplete(Node* result, RoomInfo_Deprecate& info, double startTime) {
    // Open waits until the handle is null and then reads room, so a null handle with a null room
    // tells it that there is nothing to open.
    info.handle = nullptr;
    info.room = result ? result->Get<Room>() : nullptr;
    if (!info.room) {
        Log::Error("Load Room ", PlaceText(info), " Error!");
        return;
    }
    roomSourceCache.try_emplace(info.reference.GetId(), info.room);
    // currentRoom is also null while a selected room loads, but then builtRooms isn't empty.
    if (!currentRoom && builtRooms.empty()) StartGame();
    const auto milliseconds = static_cast<int>((Time::GetRealNow() - startTime) * 1000);
    Log::Info("Load Room ", PlaceText(info), " '", result->name, "' Done (", milliseconds, "ms)");
}

void RoomGenerator_Deprecate::StartGame() {
    openTask.Start(Open(startRoom));
    gameMode->GameStart();
}

void RoomGenerator_Deprecate::LoadNext() {
    if (!currentRoom) {
        LoadRoom(startRoom);
        return;
    }
    // Candidates beyond the number of gates are neither numbered nor loaded: three candidates and
    // two gates leave the third out.
    for (std::size_t gate = 0; gate < std::min(currentRoom->gates.size(), nextRooms.size()); ++gate) {
        nextRooms[gate]->gateId = static_cast<int>(gate);
        LoadRoom(nextRooms[gate]);
    }
}

void RoomGenerator_Deprecate::Select(Info info) {
    builtRooms.push_back(info);
    openTask.Start(Open(std::move(info)));
}

Routine RoomGenerator_Deprecate::Open(Info info) {
    UnloadCurrentRoom();
    if (!info->room && info->handle) {
        Log::Warning("Waiting Room ", PlaceText(*info));
        while (info->handle) co_await NextFrame();
        if (!info->room) Log::Error("Load Room Error!");
    }
    if (!info->room) {
        Log::Error("Load Room ", PlaceText(*info), " Error!");
        co_return;
    }
    currentRoom = &Instantiate(*info->room);
    nextRooms = GenerateNext(*info);
    // LoadNext matches nextRooms to the gates of currentRoom, so both must be set before it.
    LoadNext();
    if (currentRoom->enterEffect) currentRoom->enterEffect->Play();
}

void RoomGenerator_Deprecate::UnloadCurrentRoom() {
    // currentRoom is cleared before Dead() runs, so nothing that runs during the call can reach
    // the dying room through it.
    if (Room* room = std::exchange(currentRoom, nullptr)) room->Dead();
}

// The candidates of a stage that content lists.

const std::vector<RoomGenerateInfoData>& RoomGenerator_Deprecate::GetRoomList(int stageId) const {
    // The static empty list outlives the call, so the returned reference is valid for a stage
    // without data too.
    static const std::vector<RoomGenerateInfoData> none;
    const RoomGenerateInfo_Deprecate* stage = CollectionExtention::Get(_nextGenerateInfos, stageId);
    return stage ? stage->roomList : none;
}

bool RoomGenerator_Deprecate::ReadInfo(RoomInfo_Deprecate& info) const {
    const std::vector<RoomGenerateInfoData>& rooms = GetRoomList(info.stageId);
    // Room 0 is the entrance and isn't in the list, so room n is entry n - 1. With four rooms
    // listed, room 4 reads rooms[3] and returns false because nothing follows; room 0 keeps its
    // info and returns true.
    if (NumberExtention::IsValidIndex(info.roomId - 1, rooms)) {
        const RoomGenerateInfoData& data = rooms[info.roomId - 1];
        info.type = data.type;
        info.enemyLevel = data.enemyLevel;
        info.pickupGroups = RollPickupGroups(data.pickups);
    }
    return info.roomId < std::ssize(rooms);
}

RoomGenerator_Deprecate::Infos RoomGenerator_Deprecate::GenerateNext(const RoomInfo_Deprecate& info) const {
    const std::vector<RoomGenerateInfoData>& rooms = GetRoomList(info.stageId);
    if (const int last = static_cast<int>(rooms.size()); info.roomId < last) {
        // The entrance leads to the first listed room, and that one to the last. With five rooms
        // listed, the ids run 0, 1, 5, and then comes the entrance of the next stage.
        const int nextId = info.roomId < 1 ? 1 : last;
        return GenerateRoom(info.stageId, nextId, CollectionExtention::Get(rooms, nextId - 1));
    }
    if (info.stageId + 1 < std::ssize(_nextGenerateInfos)) return GenerateEnterRoom(info.stageId + 1, 0);
    return {};
}

RoomGenerator_Deprecate::Infos RoomGenerator_Deprecate::GenerateRoom(int stageId, int roomId,
                                                                     const RoomGenerateInfoData& data) const {
    Infos rooms;
    // An empty pickup list still yields one candidate, with the rest group.
    for (const PickupGroup group :
         data.pickups.empty() ? std::vector{PickupGroup::rest} : RollPickupGroups(data.pickups)) {
        if (group == PickupGroup::random)
            rooms.push_back(NewCandidate(RoomType::random, stageId, roomId, GetPickupGenerator()->GetRandomGroup()));
        else
            rooms.push_back(NewCandidate(data.type, stageId, roomId, group));
        rooms.back()->enemyLevel = data.enemyLevel;
    }
    return rooms;
}

RoomGenerator_Deprecate::Infos RoomGenerator_Deprecate::GenerateEnterRoom(int stageId, int roomId) {
    return {NewCandidate(RoomType::enter, stageId, roomId, PickupGroup::rest)};
}

// The candidates of a stage of ten rooms: the entrance, seven fights, a rest and the boss.

RoomGenerator_Deprecate::Infos RoomGenerator_Deprecate::GenerateNext3Stage(const RoomInfo_Deprecate& info) {
    constexpr int LastFight = 7, Rest = 8, Boss = 9;
    constexpr std::array EliteRequests = {1, 2, 2};
    // Stages 0, 1 and 2 ask for 1, 2 and 2 elite fights. A stage past these keeps the last
    // request.
    if (NumberExtention::IsValidIndex(info.stageId, EliteRequests)) eliteRoomRequest = EliteRequests[info.stageId];
    switch (info.roomId) {
    case LastFight: return GenerateRestRoom(info.stageId, Rest);
    case Rest: return GenerateBossRoom(info.stageId, Boss);
    case Boss: eliteRoomCount = normalRoomCount = 0; return GenerateEnterRoom(info.stageId + 1, 0);
    default: return GenerateAfterBattle(info);
    }
}

RoomGenerator_Deprecate::Infos RoomGenerator_Deprecate::GenerateAfterBattle(const RoomInfo_Deprecate& info) {
    using enum RoomType;
    constexpr int FightCount = 6; // The seventh fight is against the mid-boss.
    // The room that was just played is counted here, so this must run once per room.
    eliteRoomCount += info.type == elite;
    normalRoomCount += info.type == normal;

    const int stageId = info.stageId, nextId = info.roomId + 1;
    if (info.roomId == 0) return GenerateBattleRoom(stageId, nextId, 2, {normal});
    // Room 4 offers a normal fight, a mid-boss and a random room. If the mid-boss isn't chosen
    // there, it is the only choice for room 5.
    if (info.roomId == 3)
        return AddRandomRoom(stageId, nextId, GenerateBattleRoom(stageId, nextId, 2, {normal, midBoss}));
    if (info.roomId == 4 && info.type != midBoss) return GenerateBattleRoom(stageId, nextId, 1, {midBoss});
    if (info.roomId == 4) return AddRandomRoom(stageId, nextId, GenerateBattleRoom(stageId, nextId, 1, {normal}));

    const int count = info.roomId == 5 ? 3 : Utility::Rand(2, 3);
    const int elitesDue = eliteRoomRequest - eliteRoomCount;
    // Elites are offered beside normal fights until just enough fights are left to meet the
    // request. In stage 1, after four normal fights and the mid-boss, elitesDue is 2 - 0 = 2 and
    // fightsLeft is 6 - 4 = 2, so room 6 offers elites alone.
    const int fightsLeft = FightCount - (eliteRoomCount + normalRoomCount);
    if (elitesDue < 1) return GenerateBattleRoom(stageId, nextId, count, {normal});
    if (elitesDue < fightsLeft) return GenerateBattleRoom(stageId, nextId, count, {normal, elite});
    return GenerateBattleRoom(stageId, nextId, count, {elite});
}

RoomGenerator_Deprecate::Infos RoomGenerator_Deprecate::GenerateBattleRoom(int stageId, int roomId, int count,
                                                                           const std::vector<RoomType>& types) {
    // Each bit picks the type of one room. The bits are never all equal, so both types are offered.
    const int pattern = types.size() == 1 ? 0 : Utility::Rand(1, count == 3 ? 0b110 : 0b10);
    Infos rooms;
    ItemQuality quality = ItemQuality::Normal;
    for (int i = 0; i < count; ++i) {
        // For three rooms, a pattern of 6 (binary 110) gives types[0], types[1], types[1]. With
        // two types, count must be 2 or 3 to match the ranges above.
        const RoomType roomType = types[pattern >> i & 1];
        if (roomType == RoomType::elite) quality = ItemQuality::Rare;
        const bool isMajor = roomType == RoomType::midBoss || roomId == 1 || roomId == 6;
        rooms.push_back(
            NewCandidate(roomType, stageId, roomId, isMajor ? PickupGroup::major : PickupGroup::minor, quality));
    }
    return rooms;
}

RoomGenerator_Deprecate::Infos RoomGenerator_Deprecate::AddRandomRoom(int stageId, int roomId, Infos rooms) {
    // The random room becomes first or second, so rooms must already hold at least one candidate.
    rooms.insert(rooms.begin() + Utility::Rand(0, 1),
                 NewCandidate(RoomType::random, stageId, roomId, PickupGroup::random));
    return rooms;
}

RoomGenerator_Deprecate::Infos RoomGenerator_Deprecate::GenerateRestRoom(int stageId, int roomId) {
    Infos rooms(3);
    // Three separate objects are made, since LoadNext gives each its own gateId.
    for (Info& room : rooms) room = NewCandidate(RoomType::rest, stageId, roomId, PickupGroup::rest);
    LoadSpecialRoom();
    return rooms;
}

RoomGenerator_Deprecate::Infos RoomGenerator_Deprecate::GenerateBossRoom(int stageId, int roomId) {
    return {NewCandidate(RoomType::boss, stageId, roomId, PickupGroup::boss)};
}

} // namespace Zorvan::Game::Earlier
