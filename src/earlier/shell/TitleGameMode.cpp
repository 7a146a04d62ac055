/*
 * Runs the title scene: it loads the account file and the user settings behind a loading window,
 * then shows the title and signs the player in. OnCreate opens the loading window, OnStart loads
 * the data and starts the bar, and FinishLoading swaps the windows. StartGame then chooses the
 * next scene from the loaded player.
 */
#include "earlier/shell/TitleGameMode.h"

#include "earlier/audio/SoundPlayer.h"
#include "earlier/shell/EarlierCameraMovement.h"
#include "earlier/shell/Game_Deprecate.h"
#include "engine/core/Describe.h"
#include "framework/texts/StringTableList.h"
#include "framework/widgets/DynamicFontTextureRebuildTracker.h"
#include "game/accounts/QuorliCentral.h"
#include "game/screens/LoadingWindow.h"
#include "game/screens/title/AnnouncementDialog.h"
#include "game/screens/title/CoverWindow.h"
#include "game/screens/title/PolicyWindow.h"
#include "game/screens/title/TitleWindow.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(InnerAccountTable, accounts);
ZORVAN_FIELDS(CoverGameMode, _coverWindow, _stringTables);
ZORVAN_DESCRIBE(TitleGameMode) {
    ZORVAN_REQUIRED(cameraMovement, titleWindow, _loadingWindow, policyWindow, announcementDialog);
    ZORVAN_OPTIONAL(_dynamicFontTextureRebuildTracker, _innerAccountTables, stringTables, _clickSoundPlayer);
}

TitleGameMode* TitleGameMode::GetMain() { return Cast<TitleGameMode>(GetInstance()); }

CameraMovement* TitleGameMode::GetMainCamera() const { return cameraMovement; }

void TitleGameMode::OnCreate() {
    InitGame();
    announcementDialog->Construct();
    titleWindow->Close();
    _loadingWindow->Open();
    // With this login, the loading window must also wait until the service layer has stopped
    // booting. Leaving the scene ends the wait too.
    if (QuorliCentral::Get()->IsUseQuorliLogin())
        _loadingWindow->AddWaitCondition([this] { return IsLeaving() || WaitAccountSystemInited(); });
}

void TitleGameMode::OnStart() {
    Game_Deprecate::LoadAccount();
    // Drops the controller of the last session, so that the next visit to the home scene creates a
    // new one.
    Game_Deprecate::GetDefaultPlayer()->Init();
    if (_innerAccountTables) Game_Deprecate::GetAccountDataTable().SetInnerAccounts(_innerAccountTables->accounts);
    _loadingWindow->StartLoad(LoadingWindow::enterTitlePercent, LoadingWindow::finishedPercent, 1.5f,
                              {this, &TitleGameMode::FinishLoading});
    policyWindow->Refresh();
    // Applies the settings as well, so music and sound have the saved volume before the player
    // signs in.
    Game_Deprecate::LoadUserSetting();
}

bool TitleGameMode::WaitAccountSystemInited() const { return !QuorliCentral::Get()->IsBooting(); }

void TitleGameMode::FinishLoading() {
    _loadingWindow->Close();
    titleWindow->Open();
}

void TitleGameMode::StartGame() {
    if (IsLeaving()) return;
    GamePlayer& player = *Game_Deprecate::GetDefaultPlayer();
    // Must come before IsNewStage, which reads the UserGuide that SignIn fills. If the FirstBattle
    // flag is still set, the player goes to the dungeon, otherwise home.
    player.SignIn(Game_Deprecate::GetCurrentAccount());
    StopMusic(1);
    LeaveFor(player.IsNewStage() ? EarlierScene::Dungeon : EarlierScene::Home, LoadingWindow::enterHomePercent, 1);
}

} // namespace Zorvan::Game::Earlier
