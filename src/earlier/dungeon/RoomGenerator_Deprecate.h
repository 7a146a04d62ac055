#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "earlier/dungeon/RoomGenerateData_Deprecate.h"
#include "framework/actors/ActorComponent.h"
#include "framework/timers/CoroutineTask.h"

namespace Zorvan::Game::Earlier {

class PickupGenerator;

/// An older room generator, which the game no longer uses. After each room, it offers several rooms to choose from, and
/// loads their templates in advance.
class RoomGenerator_Deprecate : public ActorComponent {
    ZORVAN_CLASS(RoomGenerator_Deprecate, ActorComponent)
public:
    using Info = std::shared_ptr<RoomInfo_Deprecate>;
    using Infos = std::vector<Info>;

    int battleLevel = 0, stageLevel = 0, maxStageLevel = 3;
    Infos nextRooms; ///< The rooms to choose from next, one for each gate.
    Info shop = std::make_shared<RoomInfo_Deprecate>(RoomType::shop);
    Ptr<BattleGameMode> gameMode;
    Ptr<Room> currentRoom;

    /// Returns the room that was selected last, or null.
    Info GetInfo() const;
    PickupGenerator* GetPickupGenerator() const;

    void Init(BattleGameMode& mode);
    /// Begins the run at the entrance of its first stage.
    void StartGenerate();
    /// Enters the room as soon as its template has loaded.
    void Select(Info info);
    void LoadRoom(const Info& info);
    void LoadSpecialRoom() { LoadRoom(shop); }
    void ShowClearEffect();
    /// Does nothing, and nothing calls it.
    void OpenGates() {}

    /// Sets the type, enemy level and pickups of `info` from the room list of its stage. Returns whether the stage has
    /// more rooms. Nothing calls this.
    bool ReadInfo(RoomInfo_Deprecate& info) const;
    /// Returns the rooms from which the player can choose after the room `info`. Only uses the first and the last entry
    /// of a stage's room list.
    Infos GenerateNext(const RoomInfo_Deprecate& info) const;
    /// Returns the rooms from which the player can choose after the room `info`. Each stage has ten rooms, whose types
    /// come in a fixed order.
    Infos GenerateNext3Stage(const RoomInfo_Deprecate& info);

private:
    std::vector<RoomGenerateLevelData> _battleLevelStages;
    /// The rooms of each stage. The index is the number of the stage.
    std::vector<Ptr<RoomGenerateInfo_Deprecate>> _nextGenerateInfos;
    Ptr<EffectPlayer> _clearEffect;

    Infos builtRooms;
    int eliteRoomRequest = 0, eliteRoomCount = 0, normalRoomCount = 0;
    std::map<std::string, Ptr<Room>> roomSourceCache;
    Info startRoom =
        std::make_shared<RoomInfo_Deprecate>(RoomType::enter, 0, 0, PickupGroup::enter, ItemQuality::Normal);
    std::vector<Ptr<RoomGenerateData_Deprecate>> stageDataList;
    CoroutineTask openTask{*this};

    void BuildStageData();
    const std::vector<RoomGenerateInfoData>& GetRoomList(int stageId) const;
    Routine AwaitLoad(Info info);
    void LoadRoomComplete(Node* result, RoomInfo_Deprecate& info, double startTime);
    void StartGame();
    void LoadNext();
    Routine Open(Info info);
    void UnloadCurrentRoom();

    Infos GenerateRoom(int stageId, int roomId, const RoomGenerateInfoData& data) const;
    Infos GenerateAfterBattle(const RoomInfo_Deprecate& info);
    Infos GenerateRestRoom(int stageId, int roomId);
    static Infos GenerateEnterRoom(int stageId, int roomId);
    static Infos GenerateBossRoom(int stageId, int roomId);
    static Infos GenerateBattleRoom(int stageId, int roomId, int count, const std::vector<RoomType>& types);
    static Infos AddRandomRoom(int stageId, int roomId, Infos rooms);
};

} // namespace Zorvan::Game::Earlier
