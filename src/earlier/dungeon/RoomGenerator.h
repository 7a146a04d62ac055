#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "earlier/dungeon/RoomScene.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan::Game::Earlier {

class GateTrigger;

/// Plans a run as stages of rooms, loads their templates, and leads from room to room through the gates that it opens.
/// Stages and rooms count from 0.
class RoomGenerator : public ActorComponent {
    ZORVAN_CLASS(RoomGenerator, ActorComponent)
public:
    /// The id of stage and room on a gate that leads home.
    static constexpr int Home = -1;

    Ptr<Room> room; ///< The room that the hero is in. It is null until the first one has loaded.
    int stageId = 0, roomId = 0;

    void Init(BattleGameMode& mode);
    /// Loads the current stage. The game starts when its first room is there.
    void StartGenerate() { PreloadStageRooms(stageId); }
    void PreloadStageRooms(int stage);

    /// Enters a room as soon as its template has loaded.
    Routine EnterRoom(int stage, int index);
    void EnterRoom(Room& roomSource, int stage, int index);
    void EnterGate(const GateTrigger& trigger);
    /// Leads on from a cleared room: the next fight begins at once if it has the same template, else gates open.
    void MoveNext();
    void ShowClearEffect();
    /// Clears the current room at a developer's command.
    void KillStage();

    int GetStageCount() const { return static_cast<int>(stageSceneList.size()); }
    // These return null when there is no such stage or room.
    const RoomScene* GetRoomScene() const { return GetRoomScene(stageId, roomId); }
    const RoomScene* GetRoomScene(int stage, int index) const;
    Room* GetRoomSource(int stage, int index) const;
    StageRoomTable* GetRoomTable() const { return GetRoomTable(stageId); }
    StageRoomTable* GetRoomTable(int stage) const;
    RoomOrderTable* GetRoomOrderTable(int stage) const;

    RoomType GetRoomType() const { return GetRoomType(stageId, roomId); }
    /// Returns exit when there is no such room.
    RoomType GetRoomType(int stage, int index) const;
    bool IsBattleRoom() const { return IsBattleRoomType(GetRoomType()); }
    std::vector<PickupGroup> GetPickupGroups() const;
    /// Returns the first room of the stage that has a boss or a mid-boss, or -1.
    int GetBossRoomId(int stage) const;

private:
    struct Place {
        int stage = Home, index = Home;
    };

    Ptr<StageTable> _stageTable;
    std::vector<Ptr<RoomOrderTable>> _stageRoomOrderTables; ///< Has one for each stage of a run.
    Ptr<RoomOrderTable> _newPlayerRoomOrder;
    Ptr<StageRoomTable> _newPlayerRoomTable;
    Ptr<EffectPlayer> _clearEffect;
    Ptr<GateTrigger> _gateTrigger;
    Ptr<Pickup> _battleGatePickup, _nextGatePickup, _bossGatePickup, _homeGatePickup;
    float _enterDelay = 0.5f; ///< Seconds until the hero arrives in a room that has no enter effect.

    std::vector<Ptr<StageRoomTable>> stageRoomTableList;
    std::vector<StageScene> stageSceneList;
    std::map<std::string, RoomAsyncHandle> roomSourceCache;
    Ptr<BattleGameMode> gameMode;

    void ParseStageTable();
    void BuildStages();
    StageScene BuildStage(StageRoomTable& roomTable, int stage);
    RoomAsyncHandle* CollectRoom(const AssetReference& reference);

    void PreLoadRoom(RoomAsyncHandle& handle);
    Routine AwaitLoad(RoomAsyncHandle& handle);
    void LoadRoomComplete(Node* result, RoomAsyncHandle& handle);
    void EnterFirstRoom();
    void EnterRoom(Room& roomSource);
    void StartRoom(Place place);
    void StartFight();
    void RefreshStageInfo();

    std::optional<Place> GetNextRoomId();
    void OpenGate(Pickup* pickup, Place place, int gateIndex);
};

} // namespace Zorvan::Game::Earlier
