/*
 * Holds the game while the window is open and lets the player quit in two steps. The quit button
 * only opens the confirm box; its buttons lead to ConfirmQuit or back. Init must run before the
 * buttons work, since it calls Construct, which connects them.
 */
#include "earlier/screens/battle/BattleSettingWindow.h"

#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/screens/battle/HoldGame.h"
#include "engine/core/Describe.h"
#include "engine/ui/Button.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(BattleSettingWindow) {
    ZORVAN_REQUIRED(_quiteBattleButton, _confirmQuitButton, _cancelQuitButton, _quiteConfirmAnimator);
}

void BattleSettingWindow::Init(BattleGameMode* gameMode) {
    _gameMode = gameMode;
    Construct();
}

void BattleSettingWindow::Construct() {
    AnimateWindow::Construct();
    _quiteConfirmAnimator->Init();
    _quiteBattleButton->onClick.AddListener(this, &BattleSettingWindow::AskQuit);
    _confirmQuitButton->onClick.AddListener(this, &BattleSettingWindow::ConfirmQuit);
    _cancelQuitButton->onClick.AddListener(this, &BattleSettingWindow::CancelQuit);
}

void BattleSettingWindow::Open() {
    AnimateWindow::Open();
    HoldGame(*this, true);
}

void BattleSettingWindow::Close() {
    AnimateWindow::Close();
    HoldGame(*this, false);
}

void BattleSettingWindow::ConfirmQuit() {
    // Quitting doesn't go through Close, so the hold that Open placed must be released here too.
    HoldGame(*this, false);
    if (_gameMode) _gameMode->QuitBattle();
}

} // namespace Zorvan::Game::Earlier
