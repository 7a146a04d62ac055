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

/// The game mode of the home scene, where the player's roles walk between the stations and the next dungeon is chosen.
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
    /// Owns the player's roles and wares. Null until the room has loaded.
    Ptr<PlayerController> playerController;
    Ptr<Role> roleSource; ///< Written, but never read.

    /// Returns the game mode of the home scene, or null in other scenes.
    static HomeGameMode* GetMain();

    void OnCreate() override;
    void InitGame() override;
    CameraMovement* GetMainCamera() const override;
    SoundPlayer* GetClickSoundPlayer() const override;
    LoadingWindow* GetLoadingWindow() const override;
    /// Returns the role that the player controls, or null until the room has loaded.
    Role* GetRole() const;

    /// Starts to load the home's room.
    void InitRoom();
    /// Called when the template of the home's room has loaded. If loading has failed, roomSource is null, and the game
    /// returns to the title.
    void LoadRoomComplete(const Node* roomSource, double loadStartTime);
    /// Creates the PlayerController, or reuses the existing one, and puts the role that the player controls into the
    /// room.
    void GameStart();
    void LoadFinished();

    /// Saves the player and loads the dungeon that was chosen.
    void OpenBattle();
    /// Saves the player and destroys the PlayerController. The caller must load the title scene. If `logout` is true,
    /// the account is logged out.
    void QuitHome(bool logout);
    /// Shows the button for the station at which the role stands. Pass null when the role leaves the station.
    void SetCultivationTrigger(CultivationTrigger* trigger);

protected:
    void ReturnToTitle() override;

private:
    AssetReference _homeRoom;

    Routine LoadRoom();
    void CreatePlayerController();
};

} // namespace Zorvan::Game::Earlier
