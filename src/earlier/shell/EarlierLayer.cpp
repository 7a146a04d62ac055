/*
 * Answers the requests of the shared code by looking up which game mode is running: title, home or
 * battle. Install puts the layer in place together with the list of scenes. The methods keep no
 * state and look up the mode on each call, so they go on working when the scene changes. The
 * queries return null or false if no fitting mode is running.
 */
#include "earlier/shell/EarlierLayer.h"

#include "earlier/audio/SoundPlayer.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/screens/battle/BattleCanvas.h"
#include "earlier/screens/battle/EarlierBattleWindow.h"
#include "earlier/screens/menus/EarlierHomeWindow.h"
#include "earlier/screens/menus/HomeCanvas.h"
#include "earlier/shell/Game_Deprecate.h"
#include "earlier/shell/HomeGameMode.h"
#include "earlier/shell/TitleGameMode.h"
#include "engine/core/Random.h"
#include "engine/scene/Scenes.h"
#include "game/accounts/AccountProcessor.h"
#include "game/accounts/AnnouncementReceiver.h"
#include "game/screens/title/AnnouncementDialog.h"
#include "game/screens/title/TitleWindow.h"
#include "game/shell/CommonGameMode.h"
#include "game/shell/GameOption.h"

namespace Zorvan::Game::Earlier {

void EarlierLayer::Install() {
    GameLayer::Install(std::make_unique<EarlierLayer>());
    Scenes::SetList({FirstScene, "earlier_title", "earlier_home", "earlier_dungeon"});
    Random::Seed(CommonGameModeBranch::NewSeed());
}

void EarlierLayer::ApplyResolution() {
    // Without a graphic option, the saved resolution isn't applied.
    if (GraphicOption* option = Game_Deprecate::GetGraphicOption())
        option->SetResolutionLevel(Game_Deprecate::GetUserSetting().graphicSetting.GetResolution());
}

void EarlierLayer::PlaySound(AudioClip& sound) {
    // The last match wins: a home mode replaces the title's player, and a battle replaces both. If
    // no player is found, the sound is dropped.
    SoundPlayer* player = nullptr;
    if (const TitleGameMode* title = TitleGameMode::GetMain()) player = title->GetClickSoundPlayer();
    if (const HomeGameMode* home = HomeGameMode::GetMain()) player = home->canvas->interactiveSoundPlayer;
    // A battle whose canvas is still null is skipped, and the choice made so far stays.
    if (const BattleGameMode* battle = BattleGameMode::GetMain(); battle && battle->canvas)
        player = battle->canvas->interactiveSoundPlayer;
    if (player) player->PlaySound(&sound);
}

void EarlierLayer::PlayClick() {
    const ZorvanGameModeBase* mode = ZorvanGameModeBase::GetInstance();
    // Unlike PlaySound, this passes no clip, and leaves the choice of the player to the mode's own
    // GetClickSoundPlayer.
    if (SoundPlayer* player = mode ? mode->GetClickSoundPlayer() : nullptr) player->Play();
}

BattleWindow* EarlierLayer::FindBattleWindow() const {
    const BattleGameMode* battle = BattleGameMode::GetMain();
    return battle ? battle->battleWindow.Get() : nullptr;
}

AnnouncementDialog* EarlierLayer::FindAnnouncementDialog() const {
    // The title has priority. Its dialog is returned even if it is null, without asking the home
    // scene.
    if (const TitleGameMode* title = TitleGameMode::GetMain()) return title->announcementDialog;
    const HomeGameMode* home = HomeGameMode::GetMain();
    return home ? home->canvas->announcementDialog.Get() : nullptr;
}

void EarlierLayer::RefreshAnnouncementMarks() {
    if (const TitleGameMode* title = TitleGameMode::GetMain()) title->titleWindow->RefreshAnnouncement();
    if (const HomeGameMode* home = HomeGameMode::GetMain()) home->canvas->homeWindow->RefreshAnnouncement();
}

bool EarlierLayer::IsAwaitingLogin() const {
    const TitleGameMode* title = TitleGameMode::GetMain();
    // A title that is already leaving no longer waits for a login.
    return title && !title->IsLeaving();
}

bool EarlierLayer::IsInPlay() const { return HomeGameMode::GetMain() || BattleGameMode::GetMain(); }

void EarlierLayer::StartGame() {
    if (TitleGameMode* title = TitleGameMode::GetMain()) title->StartGame();
}

void EarlierLayer::ReturnToTitle() {
    // The mode is told first, while the account is still the current one.
    if (ZorvanGameModeBase* mode = ZorvanGameModeBase::GetInstance()) mode->LoggedOut();
    AccountProcessorLeaf::Get()->SetCurrent(std::nullopt);
    // Starts after the account has been cleared, so the fetch begins with no current account.
    AnnouncementReceiverLeaf::Get()->StartFetch();
}

} // namespace Zorvan::Game::Earlier
