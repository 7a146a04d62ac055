/*
 * Connects the fate store window to its store, and keeps the fate shown on other screens current.
 * Init constructs the window before it hands the store to the cargo panel.
 */
#include "earlier/screens/home/EarlierFateStoreWindow.h"

#include "earlier/screens/battle/DefeatPanel.h"
#include "earlier/screens/battle/EarlierBattleWindow.h"
#include "earlier/screens/gacha/GachaMachineWindow.h"
#include "earlier/screens/menus/HomeCanvas.h"
#include "engine/core/Describe.h"
#include "game/screens/home/FateStore.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(EarlierFateStoreWindow) { ZORVAN_REQUIRED(_fateStore); }

void EarlierFateStoreWindow::Init() {
    Construct();
    InitFateItems();
}

void EarlierFateStoreWindow::InitFateItems() { _fateCargoPanel->SetFateStore(_fateStore); }

void EarlierFateStoreWindow::RefreshOtherFate() {
    // The home screen and the battle screen are looked up separately, and one that doesn't exist
    // is skipped.
    if (const HomeCanvas* home = HomeCanvas::GetMain()) home->gachaMachineWindow->RefreshFate();
    if (const EarlierBattleWindow* battle = EarlierBattleWindow::GetMain()) battle->defeatPanel->RefreshFate();
}

} // namespace Zorvan::Game::Earlier
