/*
 * Forwards requests from shared code to whatever the current scene offers. Callers start at Get,
 * which returns the installed layer or else a built-in one, and then call virtual functions that a
 * subclass can replace. The functions look up their target again on each call and keep no pointer
 * to it, so they stay usable across scene changes.
 */
#include "game/shell/GameLayer.h"

#include "game/effects/CommonSymphonic.h"
#include "game/player/CommonPlayerController.h"
#include "game/screens/DungeonHUD.h"
#include "game/screens/home/HomeWindow.h"
#include "game/screens/title/TitleWindow.h"
#include "game/shell/DungeonGameMode.h"
#include "game/shell/GameConfig.h"
#include "game/shell/GameOption.h"
#include "game/shell/HomeGameMode.h"
#include "game/shell/TitleGameMode.h"

namespace Zorvan::Game {

namespace {

// Owns the layer passed to Install. It starts as null, which makes Get return its own static
// object.
std::unique_ptr<GameLayer> installedLayer;

} // namespace

bool GameConfigAsset::IsRootFramework() { return GameLayer::Get().IsLive(); }

GameLayer& GameLayer::Get() {
    static GameLayer live;
    // The choice is made on each call, so Install takes effect at once, and Install(nullptr)
    // brings `live` back.
    return installedLayer ? *installedLayer : live;
}

// The assignment destroys the layer installed before, so a reference that Get returned for that
// layer must not be used afterwards.
void GameLayer::Install(std::unique_ptr<GameLayer> layer) { installedLayer = std::move(layer); }

void GameLayer::ApplyResolution() {
    if (const GameOptionLeaf* options = GameOptionLeaf::Get())
        options->GetUserSettingArchive()->graphicSetting.RefreshResolution();
}

void GameLayer::PlaySound(AudioClip& sound) {
    if (auto* player = CommonPlayerControllerBranch::Get()) player->GetSymphonic()->PlayClick(&sound);
}

void GameLayer::PlayClick() {
    if (GameHUDLeaf* hud = GameHUDLeaf::Get()) hud->PlayClickSound();
}

BattleWindow* GameLayer::FindBattleWindow() const { return DungeonHUDLeaf::FindBattleWindow(); }

AnnouncementDialog* GameLayer::FindAnnouncementDialog() const {
    const GameHUDLeaf* hud = GameHUDLeaf::Get();
    return hud ? hud->canvasPropertyBase->GetAnnouncementDialog() : nullptr;
}

void GameLayer::RefreshAnnouncementMarks() {
    // Both HUDs are tried and a missing one is skipped, so the caller need not know which scene is
    // running.
    if (const HomeHUDLeaf* home = HomeHUDLeaf::Get()) home->GetCanvas()->_homeWindow->RefreshAnnouncement();
    if (const TitleHUDLeaf* title = TitleHUDLeaf::Get()) title->GetCanvas()->titleWindow->RefreshAnnouncement();
}

bool GameLayer::IsAwaitingLogin() const {
    const TitleGameModeBranch* title = TitleGameModeBranch::Get();
    // The title mode can still exist while its scene is being left, so its presence alone does not
    // mean that a login is awaited.
    return title && !title->IsLeaving();
}

bool GameLayer::IsInPlay() const { return HomeGameModeBranch::Get() || DungeonGameModeBranch::Get(); }

void GameLayer::StartGame() {
    if (TitleGameModeBranch* title = TitleGameModeBranch::Get()) title->StartGame();
}

void GameLayer::ReturnToTitle() {
    if (CommonGameModeBranch* mode = CommonGameModeBranch::Get()) mode->ReturnToTitle();
}

} // namespace Zorvan::Game
