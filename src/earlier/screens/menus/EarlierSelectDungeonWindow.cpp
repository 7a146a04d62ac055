/*
 * Offers the dungeon levels up to the highest one that the selector allows for the current role,
 * and starts a battle at the chosen level. Init has to run first: without a game mode Open finds
 * no role, and EnterDungeon then does nothing. Open loads the local data before it asks the
 * selector for levels.
 */
#include "earlier/screens/menus/EarlierSelectDungeonWindow.h"

#include "earlier/buildings/CultivationTrigger.h"
#include "earlier/dungeon/DungeonSelector.h"
#include "earlier/player/PlayerController.h"
#include "earlier/player/Role.h"
#include "earlier/screens/menus/CultivationTriggerWindow.h"
#include "earlier/shell/Game_Deprecate.h"
#include "earlier/shell/HomeGameMode.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(EarlierSelectDungeonWindow);

void EarlierSelectDungeonWindow::Init(HomeGameMode* gameMode) {
    _gameMode = gameMode;
    Construct();
}

void EarlierSelectDungeonWindow::Open() {
    _role = _gameMode && PlayerController::GetMain() ? _gameMode->GetRole() : nullptr;
    if (!_role) return OpenAt(0, 0);
    Game_Deprecate::GetDefaultPlayer()->LoadLocal();
    const DungeonSelector& selector = *_gameMode->dungeonSelector;
    const DungeonLevel highest = selector.GetValidDungeon(*_role), last = selector.GetLastSelectedDungeon(*_role);
    // The levels are indices, and the lists get the index plus one: a highest mainLevel of 2 gives
    // 3.
    _mainLevelList->SetValidBase(highest.mainLevel + 1);
    _subLevelList->SetValidBase(highest.subLevel + 1);
    // A remembered level above the highest valid one is lowered to it: last 5 and highest 3 open
    // at 3.
    OpenAt(std::min(last.mainLevel, highest.mainLevel), std::min(last.subLevel, highest.subLevel));
}

void EarlierSelectDungeonWindow::CloseFinished() {
    SelectDungeonWindow::CloseFinished();
    CultivationTriggerWindow::LeaveStation(cultivationTrigger);
}

void EarlierSelectDungeonWindow::OnDialTurned() {
    // Turns of the dial make no sound while the window is in a state other than idle.
    if (GetEffectState() == EffectState::idle) Widgets::PlayClick();
}

void EarlierSelectDungeonWindow::EnterDungeon(int mainLevel, int subLevel) {
    if (!_role) return;
    _gameMode->dungeonSelector->SelectDungeon(*_role, mainLevel, subLevel);
    Game_Deprecate::GetDefaultPlayer()->SaveLocal();
    PlayerController::GetMain()->waiting = false;
    _gameMode->OpenBattle();
}

} // namespace Zorvan::Game::Earlier
