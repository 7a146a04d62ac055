/*
 * Connects the pause menu with the battle's game mode: giving up quits the battle, or does nothing
 * without a game mode.
 */
#include "earlier/screens/menus/EarlierBattleIntegrateWindow.h"

#include "earlier/dungeon/BattleGameMode.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(EarlierBattleIntegrateWindow);

void EarlierBattleIntegrateWindow::Init(BattleGameMode* gameMode) {
    _gameMode = gameMode;
    Construct();
}

void EarlierBattleIntegrateWindow::GiveUp() {
    if (_gameMode) _gameMode->QuitBattle();
}

} // namespace Zorvan::Game::Earlier
