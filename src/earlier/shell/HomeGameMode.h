#pragma once

#include "earlier/shell/ZorvanGameModeBase.h"
#include "engine/content/AssetReference.h"

namespace Zorvan::Game::Earlier {

class CultivationTrigger;
class DungeonSelector;
class EarlierRoleCameraMovement;
class ElixirWareProducer;
class EquipWareProducer;
class GachaMachine;
class HomeCanvas;
class HomeCinema;
class HomeRoomStage;

/// Runs the home, where the player's roles walk between the stations and the next dungeon is chosen.
class HomeGameMode : public ZorvanGameModeBase {
    ZORVAN_CLASS(HomeGameMode, ZorvanGameModeBase)
public:
    Ptr<EarlierRoleCameraMovement> cameraMovement;
    Ptr<EquipWareProducer> equipProducer;
    Ptr<ElixirWareProducer> elixirProducer;
    Ptr<DungeonSelector> dungeonSelector;
    Ptr<GachaMachine> gachaMachine;
    Ptr<HomeCinema> homeCinema;
    Ptr<HomeRoomStage> stage;
    Ptr<HomeCanvas> canvas;
    /// It is null until the room has loaded.
    Ptr<PlayerController> playerController;
    Ptr<Role> roleSource;

    /// Returns null in other scenes.
    static HomeGameMode* GetMain();

    void OnCreate() override;
    void InitGame() override;
    CameraMovement* GetMainCamera() const override;
    SoundPlayer* GetClickSoundPlayer() const override;
    LoadingWindow* GetLoadingWindow() const override;
    /// Returns the role that the player walks, or null until the room has loaded.
    Role* GetRole() const;

    void InitRoom();
    void LoadRoomComplete(const Node* roomSource, double loadStartTime);
    /// Creates the controller or takes the one that is there, and puts its role into the room.
    void GameStart();
    void LoadFinished();

    /// Enters the dungeon that was chosen.
    void OpenBattle();
    /// Saves and ends the controller. The calling window then loads the title.
    void QuitHome(bool logout);
    /// Tells the interact button at which station the role stands. Pass null when it leaves.
    void SetCultivationTrigger(CultivationTrigger* trigger);

protected:
    void ReturnToTitle() override;

private:
    AssetReference _homeRoom;

    Routine LoadRoom();
    void CreatePlayerController();
};

} // namespace Zorvan::Game::Earlier
