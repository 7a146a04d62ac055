/*
 * Runs the pause menu and the dialog that confirms leaving, which share isAsking and two
 * callbacks. The menu's button asks with empty callbacks, whereas other callers of
 * ShowExitConfirmDialog bring their own. An answer clears isAsking and uses up the callbacks. If
 * there is no exit callback, confirming gives up the run.
 */
#include "game/screens/home/BattleIntegrateWindow.h"

#include "engine/core/Describe.h"
#include "engine/ui/Button.h"
#include "game/analytics/TelemetrixClient.h"
#include "game/analytics/TelemetrixPack.h"
#include "game/screens/Screens.h"
#include "game/screens/WidgetAnimaionNotify.h"
#include "game/screens/home/SettingPage.h"
#include "game/shell/DungeonGameMode.h"
#include "game/shell/GameSystem.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(BattleIntegrateWindow) {
    ZORVAN_REQUIRED(_settingPage, _quiteBattleButton, _quiteConfirmAnimator, _confirmQuitButton, _cancelQuitButton);
}

void BattleIntegrateWindow::Construct() {
    AnimateWindow::Construct();
    _quiteConfirmAnimator->Init();
    _quiteBattleButton->onClick.AddListener(this, &BattleIntegrateWindow::AskExitRoot);
    _confirmQuitButton->onClick.AddListener(this, &BattleIntegrateWindow::ConfirmExitRoot);
    _cancelQuitButton->onClick.AddListener(this, &BattleIntegrateWindow::CancelExitRoot);
    _settingPage->Init();
}

void BattleIntegrateWindow::Open() {
    AnimateWindow::Open();
    GameSystem::Get()->Pause(this);
}

void BattleIntegrateWindow::Close() {
    AnimateWindow::Close();
    GameSystem::Get()->Resume(this);
}

void BattleIntegrateWindow::Dismiss() {
    // The callbacks are dropped before anything closes, so neither can run afterwards.
    exitDelegate = cancelDelegate = {};
    if (std::exchange(isAsking, false)) _quiteConfirmAnimator->Close();
    // The dialog can be open without the menu, and then there is no menu to close.
    if (GetNode().IsActive()) Close();
}

void BattleIntegrateWindow::AskExitRoot() {
    Widgets::PlayClick();
    ShowExitConfirmDialog({}, {});
}

void BattleIntegrateWindow::ShowExitConfirmDialog(Action onExit, Action onCancel) {
    // Asking again before an answer replaces both callbacks, and the earlier ones are never
    // called.
    exitDelegate = std::move(onExit);
    cancelDelegate = std::move(onCancel);
    isAsking = true;
    _quiteConfirmAnimator->Open();
}

void BattleIntegrateWindow::ConfirmExitRoot() {
    if (!std::exchange(isAsking, false)) return;
    // Lifts the menu's pause before the code that leaves runs, because the menu itself is not
    // closed here.
    GameSystem::Get()->Resume(this);
    cancelDelegate = {};
    // The callback is moved into a local first, so it stays intact if it calls Dismiss, which
    // clears the member.
    if (const Action onExit = std::exchange(exitDelegate, {})) {
        onExit();
        _quiteConfirmAnimator->Close();
    } else {
        GiveUp();
    }
}

void BattleIntegrateWindow::GiveUp() {
    TelemetrixClientLeaf::Get()->SendArenaClear(ClearType::Quit);
    DungeonGameModeBranch::Get()->Quit();
}

// Leaves the pause alone, so a menu that is open behind the dialog keeps the game paused.
void BattleIntegrateWindow::CancelExitRoot() {
    if (!std::exchange(isAsking, false)) return;
    exitDelegate = {};
    std::exchange(cancelDelegate, {})();
    _quiteConfirmAnimator->Close();
}

} // namespace Zorvan::Game
