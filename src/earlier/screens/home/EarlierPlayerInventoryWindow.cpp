/*
 * Shows the player's inventory in four bag views and lets the playing role drink an elixir.
 * Refresh copies the ware groups of the main PlayerInventory into the views, and RefreshStuffs
 * does this for the materials alone. Init sets up the shared property view, whose mount button
 * leads to DrinkElixir.
 */
#include "earlier/screens/home/EarlierPlayerInventoryWindow.h"

#include "earlier/player/PlayerController.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/player/Role.h"
#include "earlier/screens/wares/EarlierBagView.h"
#include "earlier/screens/wares/EarlierSuiteFilterBar.h"
#include "earlier/screens/wares/EarlierWarePropertyView.h"
#include "earlier/wares/ElixirWare.h"
#include "earlier/wares/WareGroup.h"
#include "engine/ui/Button.h"
#include "game/screens/wares/BagView.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(EarlierPlayerInventoryWindow);

namespace {

void ShowWareGroup(BagView* view, const WareGroup& group) {
    // A view of another type, or a missing one, is skipped, so the remaining groups are still
    // shown.
    auto* bag = Cast<EarlierBagView>(view);
    if (!bag) return;
    // The space is set before SetWares, so that the bag already has it when it gets the new wares.
    bag->_space = group.space;
    bag->SetWares(group.wares);
}

} // namespace

void EarlierPlayerInventoryWindow::Init() {
    Construct();
    EarlierWarePropertyView& details = GetDetails();
    details.showDissolveButtonFlag = false;
    details.showUpgradeButton = details.showDrinkButton = true;
    // In this window the mount button means drinking, so its click goes to DrinkElixir.
    details.GetMountButton()->onClick.AddListener(this, &EarlierPlayerInventoryWindow::DrinkElixir);
}

EarlierWarePropertyView& EarlierPlayerInventoryWindow::GetDetails() const {
    return *Ptr(Cast<EarlierWarePropertyView>(_warePropertyView));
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

void EarlierPlayerInventoryWindow::DrinkElixir() {
    PlayerController& player = *Ptr(PlayerController::GetMain());
    auto* elixir = Cast<ElixirWare>(GetDetails().ware);
    // The details can show any kind of ware, and anything but an elixir is ignored here.
    if (!elixir) return;
    Widgets::PlayClick();
    elixir->Mount(*player.playingRole);
    // Saving follows Mount, so that the saved state includes the effect of the elixir.
    player.SavePaidGrowth();
    GetDetails().Close();
    ShowWareGroup(_elixirView, *player.playerInventory->elixir);
}

} // namespace Zorvan::Game::Earlier
