#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "earlier/dungeon/RoomScene.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan::Game::Earlier {

class GateTrigger;

/// Plans the stages and rooms of a run, loads their templates, and opens the gates that lead from room to room. Stages
/// and rooms are numbered from 0.
class RoomGenerator : public ActorComponent {
    ZORVAN_CLASS(RoomGenerator, ActorComponent)
public:
    /// The stage id and room id of a gate that leads home.
    static constexpr int Home = -1;

    Ptr<Room> room; ///< The room that the hero is in. Null until the first room has loaded.
    int stageId = 0, roomId = 0;

    void Init(BattleGameMode& mode);
    /// Loads the rooms of the current stage. The game starts when the first one has loaded.
    void StartGenerate() { PreloadStageRooms(stageId); }
    void PreloadStageRooms(int stage);

    /// Enters a room as soon as its template has loaded.
    Routine EnterRoom(int stage, int index);
    void EnterRoom(Room& roomSource, int stage, int index);
    void EnterGate(const GateTrigger& trigger);
    /// Called after a room is cleared. If the next room has the same template, its fight starts at once. Otherwise a
    /// gate opens.
    void MoveNext();
    void ShowClearEffect();
    /// Clears the current room. Called from the developers' console.
    void KillStage();

    int GetStageCount() const { return static_cast<int>(stageSceneList.size()); }
    // The getters below return null if the stage or the room doesn't exist.
    const RoomScene* GetRoomScene() const { return GetRoomScene(stageId, roomId); }
    const RoomScene* GetRoomScene(int stage, int index) const;
    Room* GetRoomSource(int stage, int index) const;
    StageRoomTable* GetRoomTable() const { return GetRoomTable(stageId); }
    StageRoomTable* GetRoomTable(int stage) const;
    RoomOrderTable* GetRoomOrderTable(int stage) const;

    RoomType GetRoomType() const { return GetRoomType(stageId, roomId); }
    /// Returns RoomType::exit if the room doesn't exist.
    RoomType GetRoomType(int stage, int index) const;
    bool IsBattleRoom() const { return IsBattleRoomType(GetRoomType()); }
    std::vector<PickupGroup> GetPickupGroups() const;
    /// Returns the index of the first room with a boss or mid-boss in the stage, or -1.
    int GetBossRoomId(int stage) const;

private:
    struct Place {
        int stage = Home, index = Home;
    };

    Ptr<StageTable> _stageTable;
    std::vector<Ptr<RoomOrderTable>> _stageRoomOrderTables; ///< One table for each stage of a run.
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
