/*
 * Fills the store window with slots and leads a click on one of them to the shopping cart.
 * Construct connects the panel and its cart to the window, Init hands over the store, which
 * creates the slots, and Open updates the amount of fate and the price marks. The cart is the
 * source of the player's fate for both the text and the marks.
 */
#include "game/screens/home/FateStoreWindow.h"

#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "framework/widgets/TabView.h"
#include "game/screens/Screens.h"
#include "game/screens/home/FateItemSlot.h"
#include "game/screens/home/FateStore.h"
#include "game/screens/home/RoleStateView.h"
#include "game/screens/home/ShoppingCartPanel.h"
#include "game/shell/AssetRegistry.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(FateCargoPanel) { ZORVAN_REQUIRED(_tokenCargoLayout, _cargoSlotSource, _shoppingCartPanel); }
ZORVAN_DESCRIBE(FateStoreWindow) {
    ZORVAN_REQUIRED(_fateCargoPanel);
    ZORVAN_OPTIONAL(_stoeTabView, _fateText);
}

void FateCargoPanel::Init(FateStoreWindow* window) {
    // Set first, so that the cart already knows its window when its Construct runs.
    _shoppingCartPanel->fateStoreWindowObject = window;
    _shoppingCartPanel->Construct();
}

void FateCargoPanel::SetFateStore(FateStore* value) {
    fateStoreCom = value;
    Refresh();
}

void FateCargoPanel::Refresh() {
    // Without this, each refresh would add a second set of slots below the old ones. New slots
    // have no price marks until RefreshPrices runs.
    Widgets::DestroyChildren(_tokenCargoLayout);
    if (!fateStoreCom) return;
    for (FateCargo* cargo : fateStoreCom->_packageCargos) CreateSlot(cargo);
    for (FateCargo* cargo : fateStoreCom->_itemCargos) CreateSlot(cargo);
}

void FateCargoPanel::RefreshPrices() {
    for (FateItemSlot* slot : _tokenCargoLayout->GetAllBelow<FateItemSlot>())
        slot->SetTooDear(_shoppingCartPanel->GetAffordableCount(slot->GetCargo()->GetFateCost()) < 1);
}

void FateCargoPanel::CreateSlot(FateCargo* cargo) {
    if (!cargo) return;
    FateItemSlot& slot = Widgets::AddEntry(_cargoSlotSource, _tokenCargoLayout);
    slot.SetCargo(cargo);
    // The lambda refers to the slot object, not to the local reference, so it stays valid after
    // this method returns for as long as the slot exists.
    Ptr(slot.GetButton())->onClick.AddListener([this, &slot] { SelectSlot(&slot); });
}

void FateCargoPanel::SelectSlot(FateItemSlot* slot) {
    // Must come before OpenConfirmDialog, which reads currentSlot without a null check. Passing
    // null clears the choice but does not close the cart.
    currentSlot = slot;
    if (slot) OpenConfirmDialog();
}

void FateCargoPanel::OpenConfirmDialog() {
    _shoppingCartPanel->SetCargo(currentSlot->GetCargo());
    _shoppingCartPanel->Open();
    Widgets::PlayClick();
}

ShoppingCartPanel& FateCargoPanel::GetCart() const { return *_shoppingCartPanel; }

void FateCargoPanel::CloseConfirmDialog() { _shoppingCartPanel->CloseConfirmDialog(); }

void FateStoreWindow::Construct() {
    AnimateWindow::Construct();
    if (_stoeTabView) {
        _stoeTabView->Init();
        _stoeTabView->Active(0);
    }
    _fateCargoPanel->Init(this);
}

void FateStoreWindow::Init(FProbe* probe) {
    _fateCargoPanel->SetFateStore(FAssetRegistryData::Get()._cultivate.fateStore);
}

void FateStoreWindow::Open() {
    AnimateWindow::Open();
    // The player's fate may have changed while the window was closed.
    RefreshAllFate();
}

void FateStoreWindow::Close() {
    Widgets::PlayClick();
    AnimateWindow::Close();
}

void FateStoreWindow::RefreshAllFate() {
    Widgets::ShowText(_fateText, std::to_string(_fateCargoPanel->GetCart().GetFate()));
    _fateCargoPanel->RefreshPrices();
    RefreshOtherFate();
}

void FateStoreWindow::RefreshOtherFate() { RoleStatePanel::RefreshAtHome(); }

} // namespace Zorvan::Game
