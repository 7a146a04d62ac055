/*
 * Takes the player from home to the title scene, with or without a logout.
 */
#include "earlier/screens/menus/EarlierHomeIntegrateWindow.h"

#include "earlier/shell/HomeGameMode.h"
#include "engine/core/Describe.h"
#include "game/screens/LoadingWindow.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(EarlierHomeIntegrateWindow);

void EarlierHomeIntegrateWindow::Init(HomeGameMode* gameMode) {
    _gameMode = gameMode;
    Construct();
}

void EarlierHomeIntegrateWindow::Leave(bool logout) {
    // Once leaving has begun, further requests are dropped, so a second click can't run QuitHome
    // again. ExecuteQuit doesn't make this check itself.
    if (!_gameMode || _gameMode->IsLeaving()) return;
    _gameMode->QuitHome(logout);
    ExecuteQuit();
}

void EarlierHomeIntegrateWindow::ExecuteQuit() {
    if (_gameMode) _gameMode->LeaveFor(EarlierScene::Title, LoadingWindow::enterTitlePercent, 0.5f);
}

} // namespace Zorvan::Game::Earlier
