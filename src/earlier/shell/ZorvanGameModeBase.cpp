/*
 * Carries a scene change from the request to the load. A request stores the target scene, the
 * loading window fills its bar, and its callback loads whatever target is stored at that moment. A
 * logout can therefore still redirect a running change to the title. InitGame has to run first in
 * a scene, since GetInstance finds the game mode through the default player.
 */
#include "earlier/shell/ZorvanGameModeBase.h"

#include "earlier/audio/MusicPlayer.h"
#include "earlier/player/PlayerController.h"
#include "earlier/shell/Game_Deprecate.h"
#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"
#include "game/screens/LoadingWindow.h"
#include "game/shell/GameSystem.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(GameVersionData, versionText);
ZORVAN_FIELDS(ArchiveVersionDataList, versionData);
ZORVAN_FIELDS(ProjectConfig, showDebugInfo);
ZORVAN_FIELDS(ZorvanGameModeBase, gameVersionDataList, projectConfig);

namespace {

void SaveLeavingPlayer() {
    if (PlayerController* controller = Game_Deprecate::GetPlayerController()) controller->SaveAll();
}

} // namespace

ZorvanGameModeBase* ZorvanGameModeBase::GetInstance() {
    const GamePlayer* player = Game_Deprecate::GetDefaultPlayer();
    return player ? Cast<ZorvanGameModeBase>(player->gameMode) : nullptr;
}

void ZorvanGameModeBase::InitGame() {
    Game_Deprecate::Start();
    // The latest id is the list size minus 1, so three versions give 2 and an empty list gives -1.
    if (gameVersionDataList) Game_Deprecate::versionId = gameVersionDataList->GetLatestVersionId();
    for (GamePlayer* player : Game_Deprecate::GetPlayers()) player->gameMode = this;
}

void ZorvanGameModeBase::LoggedOut() {
    if (!isLeaving) return ReturnToTitle();
    // Makes the title the target and tests the previous one. A change already bound for the title
    // just continues.
    if (std::exchange(nextScene, EarlierScene::Title) == EarlierScene::Title) return;
    SaveLeavingPlayer();
    // LoadNextScene may already have been called in this frame. Call it again, so that the title is loaded instead.
    if (isLoading) LoadNextScene();
}

void ZorvanGameModeBase::ReturnToTitle() {
    // The music fade and the loading bar share this length, so they run side by side.
    constexpr float seconds = 0.5f;
    SaveLeavingPlayer();
    StopMusic(seconds);
    LeavePausedFor(EarlierScene::Title, LoadingWindow::enterTitlePercent, seconds);
}

void ZorvanGameModeBase::LeaveFor(EarlierScene scene, float fraction, float seconds) {
    isLeaving = true;
    nextScene = scene;
    // Without a loading window, the scene loads at once and `seconds` has no effect.
    if (LoadingWindow* window = GetLoadingWindow())
        window->StartLoad(0, fraction, seconds, {this, &ZorvanGameModeBase::LoadNextScene});
    else
        LoadNextScene();
}

void ZorvanGameModeBase::LeavePausedFor(EarlierScene scene, float fraction, float seconds) {
    // The pause needn't be ended, since the next scene always starts unpaused.
    if (GameSystem* game = GameSystem::Get()) game->Pause(this);
    LeaveFor(scene, fraction, seconds);
}

void ZorvanGameModeBase::LoadNextScene() {
    isLoading = true;
    Scenes::Load(static_cast<int>(nextScene));
}

void ZorvanGameModeBase::StopMusic(float fadeOutSeconds) {
    if (MusicPlayer* music = MusicPlayer::GetInstance()) music->ChangeMusic(nullptr, fadeOutSeconds, 0);
}

} // namespace Zorvan::Game::Earlier
