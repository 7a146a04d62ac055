/*
 * Shows the player's weapons, armor and crafts in tabbed bags that share one property view.
 * Construct links the widgets, Init prepares the armor filter from the player's progress, and
 * RefreshRoot copies the current lists of the inventory into the bags. The property view is closed
 * on a tab change, on a reset and when the window is disabled, so it does not keep showing an item
 * from before.
 */
#include "game/screens/home/PlayerInventoryWindow.h"

#include "engine/core/Describe.h"
#include "framework/widgets/TabView.h"
#include "game/cultivation/CultivateItemInventory.h"
#include "game/items/equipment/SuiteFilter.h"
#include "game/screens/Screens.h"
#include "game/screens/wares/BagView.h"
#include "game/screens/wares/SuiteFilterBar.h"
#include "game/screens/wares/SuiteFilterView.h"
#include "game/screens/wares/WarePropertyView.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(PlayerInventoryWindow) {
    ZORVAN_REQUIRED(_bagTabView, _weaponView, _suiteView, _stuffView, _warePropertyView);
    ZORVAN_OPTIONAL(_suiteFilter, _elixirView, _suiteFilterBar, _suiteFilterView);
}

// Creates a filter up front, so Init has one to work with even if the optional field is not given.
PlayerInventoryWindow::PlayerInventoryWindow() : _suiteFilter(New<SuiteFilter>()) {}

void PlayerInventoryWindow::Construct() {
    AnimateWindow::Construct();
    _bagTabView->onTabChanged.AddListener(this, &PlayerInventoryWindow::OnTabChangedRoot);
    _warePropertyView->Init();
    _warePropertyView->showDissolveButtonFlag = true;
    // The elixir bag is optional, hence the null check.
    for (BagView* bag : {_weaponView, _suiteView, _elixirView, _stuffView})
        if (bag) bag->_propertyView = _warePropertyView;
    // The filter bar works on the armor bag and needs the filter view as well, so it stays
    // unconnected if either widget is missing.
    if (_suiteFilterBar && _suiteFilterView) _suiteFilterBar->Init(*_suiteFilterView, *_suiteView);
}

void PlayerInventoryWindow::Init(FProbe* probe) {
    constexpr int armorPlaces = 1000;
    _suiteView->_space = armorPlaces;
    _suiteFilter->InitRoot(probe);
}

void PlayerInventoryWindow::RefreshRoot() {
    const CultivateItemInventoryLeaf& inventory = *CultivateItemInventoryLeaf::Get();
    _weaponView->SetItemChunks(inventory.weaponBagLeaf->itemList);
    _stuffView->SetItemChunks(inventory.craftBagLeaf->itemList);
    // Replaces the old items before ResetRoot sorts the bag, because one of them may have been dissolved.
    _suiteView->SetItemChunks(inventory.armorBagLeaf->itemList);
    if (!_suiteFilterBar) return;
    // The bar must have its filter before ResetRoot applies it to the armor bag.
    _suiteFilterBar->suiteFilterCom = _suiteFilter;
    _suiteFilterBar->ResetRoot();
}

void PlayerInventoryWindow::ResetView() {
    RefreshRoot();
    _warePropertyView->Close();
}

void PlayerInventoryWindow::Open() {
    AnimateWindow::Open();
    Refresh();
}

void PlayerInventoryWindow::Close() {
    Widgets::PlayClick();
    AnimateWindow::Close();
}

// Selects the first tab without the event, so that OnTabChangedRoot does not play a click that the
// player never made.
void PlayerInventoryWindow::OnStart() { _bagTabView->ActiveWithoutEvent(0); }

void PlayerInventoryWindow::OnDisable() {
    if (_warePropertyView) _warePropertyView->Close();
}

void PlayerInventoryWindow::OnTabChangedRoot() {
    _warePropertyView->Close();
    Widgets::PlayClick();
}

} // namespace Zorvan::Game
