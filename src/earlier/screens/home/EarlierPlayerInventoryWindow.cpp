#include "earlier/screens/home/EarlierPlayerInventoryWindow.h"

#include "earlier/player/PlayerInventory.h"
#include "earlier/screens/wares/EarlierBagView.h"
#include "earlier/screens/wares/EarlierSuiteFilterBar.h"
#include "earlier/screens/wares/EarlierWarePropertyView.h"
#include "earlier/wares/WareGroup.h"
#include "game/screens/wares/BagView.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(EarlierPlayerInventoryWindow);

namespace {

void ShowWareGroup(BagView* view, const WareGroup& group) {
    auto* bag = Cast<EarlierBagView>(view);
    if (!bag) return;
    bag->_space = group.space;
    bag->SetWares(group.wares);
}

} // namespace

void EarlierPlayerInventoryWindow::Init() {
    Construct();
    _warePropertyView->showDissolveButtonFlag = false;
    Ptr(Cast<EarlierWarePropertyView>(_warePropertyView))->showUpgradeButton = true;
}

void EarlierPlayerInventoryWindow::Refresh() {
    const PlayerInventory* inventory = PlayerInventory::GetMain();
    if (!inventory) return;
    ShowWareGroup(_weaponView, *inventory->weapon);
    ShowWareGroup(_suiteView, *inventory->suite);
    ShowWareGroup(_elixirView, *inventory->elixir);
    ShowWareGroup(_stuffView, *inventory->stuff);
    if (auto* bar = Cast<EarlierSuiteFilterBar>(_suiteFilterBar)) bar->SetSuiteFilter(*inventory->suiteFilter);
}

void EarlierPlayerInventoryWindow::RefreshStuffs() {
    if (GetNode().IsActive()) ShowWareGroup(_stuffView, *Ptr(PlayerInventory::GetMain())->stuff);
}

} // namespace Zorvan::Game::Earlier
