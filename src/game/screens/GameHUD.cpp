/*
 * Connects the joystick to the player and runs the loading window and click sound for the HUDs of
 * all scenes. It reads its objects through canvasPropertyBase, which a subclass must set before it
 * calls Construct here.
 */
#include "game/screens/GameHUD.h"

#include "game/player/CommonPlayerController.h"
#include "game/screens/LoadingWindow.h"
#include "game/shell/CommonDirectorScriptLibrary.h"
#include "tree/domain/PlayerInput.h"

namespace Zorvan::Game {

GameHUDLeaf* GameHUDLeaf::Get() { return CommonDirectorScriptLibrary::GetGameHUD(); }

void GameHUDLeaf::Construct() {
    HUDLeaf::Construct();
    Joystick* joystick = canvasPropertyBase ? canvasPropertyBase->_joystick.Get() : nullptr;
    CommonPlayerControllerBranch* player = CommonPlayerControllerBranch::Get();
    if (joystick && player) player->GetInputListener()->BindJoystick(*joystick);
}

void GameHUDLeaf::OpenLoadingWindow() {
    // Both ends are equal, so the bar stands still for half a second.
    OpenLoadingWindow(LoadingWindow::enterBattlePercent, LoadingWindow::enterBattlePercent, 0.5f);
}

void GameHUDLeaf::OpenLoadingWindow(float from, float to, float duration, Callback<> onClose) {
    LoadingWindow* window = canvasPropertyBase->loadingWindow;
    // Without a loading window the callback runs at once, so the caller's next step still happens.
    if (!window) return onClose();
    window->Open();
    window->StartLoad(from, to, duration, std::move(onClose));
}

void GameHUDLeaf::CloseLoadingWindow(Callback<> onClose) {
    LoadingWindow* window = canvasPropertyBase->loadingWindow;
    if (!window) return onClose();
    // The bar continues from where it stands. The window is closed before `onClose` runs, so the
    // callback can open another one.
    OpenLoadingWindow(window->GetPercent(), LoadingWindow::finishedPercent, 0.1f, [window, onClose] {
        window->Close();
        onClose();
    });
}

void GameHUDLeaf::PlayClickSound() {
    if (canvasPropertyBase) Widgets::PlaySound(canvasPropertyBase->_clickSound);
}

void GameHUDLeaf::ConstructWindowBranch(WindowRootBranch* windowBranch) {
    if (auto* chunk = windowBranch ? windowBranch->Get<WindowChunk>() : nullptr) chunk->Construct();
}

} // namespace Zorvan::Game
