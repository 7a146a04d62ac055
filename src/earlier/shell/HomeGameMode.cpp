/*
 * Runs the home scene from loading its room to leaving for a battle or the title. OnCreate
 * prepares the canvas and starts the LoadRoom routine, which ends in LoadRoomComplete. That
 * creates the room, lets GameStart place the player's role in it, and finishes the loading bar,
 * after which LoadFinished may play the first cinema. The PlayerController outlives the scene:
 * OpenBattle keeps it for the next visit, while QuitHome saves and destroys it.
 */
#include "earlier/shell/HomeGameMode.h"

#include "earlier/audio/SoundPlayer.h"
#include "earlier/drops/GachaMachine.h"
#include "earlier/dungeon/DungeonSelector.h"
#include "earlier/dungeon/HomeRoom.h"
#include "earlier/guide/HomeCinema.h"
#include "earlier/player/PlayerController.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/player/Role.h"
#include "earlier/player/WareProducer.h"
#include "earlier/screens/menus/EarlierHomeIntegrateWindow.h"
#include "earlier/screens/menus/EarlierHomeWindow.h"
#include "earlier/screens/menus/HomeCanvas.h"
#include "earlier/shell/EarlierCameraMovement.h"
#include "earlier/shell/Game_Deprecate.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "game/accounts/AccountEntrance.h"
#include "game/screens/LoadingWindow.h"
#include "game/shell/GameConfig.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(HomeGameMode) {
    ZORVAN_REQUIRED(cameraMovement, equipProducer, elixirProducer, dungeonSelector, gachaMachine, homeCinema, stage);
    ZORVAN_OPTIONAL(canvas, _homeRoom);
}

HomeGameMode* HomeGameMode::GetMain() { return Game_Deprecate::GetHomeGameMode(); }

CameraMovement* HomeGameMode::GetMainCamera() const { return cameraMovement; }
SoundPlayer* HomeGameMode::GetClickSoundPlayer() const { return canvas->clickSoundPlayer; }
LoadingWindow* HomeGameMode::GetLoadingWindow() const { return canvas->loadingWindow; }
Role* HomeGameMode::GetRole() const { return playerController ? playerController->playingRole.Get() : nullptr; }

void HomeGameMode::OnCreate() {
    // In this configuration the scene sets up nothing, so neither the canvas nor the room is
    // initialised.
    if (GameConfigAsset::IsRootFramework()) return;
    // The canvas is an optional field, so it is looked up among the nodes below if the content
    // hasn't set it.
    if (!canvas) canvas = GetNode().GetBelow<HomeCanvas>();
    InitGame();
    canvas->Init(this);
    InitRoom();
}

void HomeGameMode::InitGame() {
    ZorvanGameModeBase::InitGame();
    roleSource = Cast<Role>(character);
}

void HomeGameMode::InitRoom() {
    Log::Info("Load Home Room");
    StartRoutine(LoadRoom());
}

Routine HomeGameMode::LoadRoom() {
    const double startTime = Time::GetNow();
    const Ref<AssetRequest> request = &_homeRoom.Load();
    // Wait at least one frame, even if the room's template is already loaded: the rest of the scene is created in that
    // frame.
    do {
        co_await NextFrame();
    } while (!request->IsDone());
    LoadRoomComplete(request->GetResult(), startTime);
}

// Works in a fixed order: the room is created and initialised, then the stage gets its triggers,
// and only then GameStart reads the start position from the stage's room.
void HomeGameMode::LoadRoomComplete(const Node* roomSource, double loadStartTime) {
    // The player may have left while the room was loading. Going on would create a room and a
    // controller in a scene that is closing.
    if (IsLeaving()) return;
    // A template that has loaded but lacks a HomeRoom is treated like a failed load.
    const HomeRoom* source = roomSource ? roomSource->Get<HomeRoom>() : nullptr;
    if (!source) {
        Log::Error("Load Home Room Error!");
        LeaveFor(EarlierScene::Title, LoadingWindow::enterTitlePercent, 0);
        return Game_Deprecate::GetAccountEntrance().Logout();
    }
    HomeRoom& room = Instantiate(*source);
    room.Init(*this);
    stage->InitTriggers(room);
    if (!GameConfigAsset::IsRootFramework()) GameStart();

    LoadingWindow& loading = *canvas->loadingWindow;
    // Fills the bar from its present value instead of restarting it. LoadFinished is called at the
    // end.
    loading.StartLoad(loading.GetPercent(), LoadingWindow::finishedPercent, 0.2f, {this, &HomeGameMode::LoadFinished});
    const int milliseconds = static_cast<int>((Time::GetNow() - loadStartTime) * 1000) % 1000;
    Log::Info("Load Home Room '", roomSource->name, "' Done (", milliseconds, "ms)");
}

void HomeGameMode::GameStart() {
    // After a battle the default player still has its controller, so its roles and wares are
    // reused without loading the file again. Otherwise a new controller is created and loaded.
    playerController = Game_Deprecate::GetPlayerController();
    if (playerController)
        playerController->Possess(*GetRole());
    else
        CreatePlayerController();

    playerController->LoadGacha();
    equipProducer->Init(*playerController->playerInventory);
    elixirProducer->Init(*playerController->playerInventory);
    gachaMachine->Init();

    Role* role = GetRole();
    const Node& start = *stage->room->playerStart;
    role->GetNode().SetPosition(start.GetPosition());
    role->GetNode().SetRotation(start.GetRotation());
    cameraMovement->SetRole(role);
    canvas->SetRole(role);
    // The settings were loaded in the title scene, where there was no home window to receive the
    // margins, so they are applied again here.
    Game_Deprecate::GetUserSetting().uiLayoutSetting.Apply();
}

void HomeGameMode::CreatePlayerController() {
    playerController = &Instantiate(*Ptr(Cast<PlayerController>(controller)));
    playerController->PreLoad();
    // Keeps the node when the scene changes, so that the controller is still there after a battle.
    Scenes::Keep(playerController->GetNode());
    GamePlayer& player = *Game_Deprecate::GetDefaultPlayer();
    // Must come before Load, because PlayerArchiveFile::Read passes the role on only if the player
    // has a controller. The Load in SignIn ran without one, so the file is read a second time
    // here.
    player.playerController = playerController;
    player.Load();
    playerController->PostLoad();
    playerController->InitCaptain();
    // Comes last, since it needs the roles and the id that the steps before have set up.
    playerController->SelectPlayingRole(playerController->playingRoleId);
}

void HomeGameMode::LoadFinished() {
    canvas->loadingWindow->Close();
    if (Game_Deprecate::GetDefaultPlayer()->userGuide.HasStageFlag(UserGuide::FirstHome))
        homeCinema->PlayFirstHomeCinema();
}

// Saves before leaving, but leaves the controller alive, so that GameStart can take it up again on
// return.
void HomeGameMode::OpenBattle() {
    if (IsLeaving()) return;
    StopMusic(1);
    playerController->UseHero();
    playerController->SaveRoles();
    // The welcome scene changes the UserGuide without saving it.
    Game_Deprecate::GetDefaultPlayer()->Save();
    LeavePausedFor(EarlierScene::Dungeon, LoadingWindow::enterBattlePercent, 1);
}

void HomeGameMode::QuitHome(bool logout) {
    // Sets the flag and tests its old value in one step, so a second call neither saves again nor
    // destroys the controller twice.
    if (std::exchange(isLeaving, true)) return;
    StopMusic(0.5f);
    // Null if the player quits before the room has loaded. Then there is nothing to save.
    if (playerController) {
        playerController->SaveAll();
        playerController->Dead();
    }
    // Logs out last, so that the account is still signed in while SaveAll runs.
    if (logout) Game_Deprecate::GetAccountEntrance().Logout();
}

void HomeGameMode::ReturnToTitle() { canvas->integrateWindow->GoTitle(); }

void HomeGameMode::SetCultivationTrigger(CultivationTrigger* trigger) {
    canvas->homeWindow->SetCultivationTrigger(trigger);
}

} // namespace Zorvan::Game::Earlier
