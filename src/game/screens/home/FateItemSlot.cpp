/*
 * Shows one store article as a title or a number, a price, a batch size and an icon. SetCargo
 * stores the article and redraws the slot, while the selection border and the price font are set
 * separately. SetTooDear keeps no state, so the owner has to call it again when the player's fate
 * changes.
 */
#include "game/screens/home/FateItemSlot.h"

#include "engine/core/Describe.h"
#include "engine/render/Font.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "game/screens/Screens.h"
#include "game/screens/home/FateStore.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(FateItemSlot, _cargoIcon, _itemIcon, _priceText, _fateText, _batchText, _tooDearFont, _button,
              _selectionBorder);

void FateItemSlot::SetCargo(FateCargo* value) {
    fateCargoObject = value;
    Refresh();
}

void FateItemSlot::SetSelected(bool value) {
    selectedState = value;
    RefreshSelection();
}

void FateItemSlot::RefreshSelection() { Widgets::SetShown(_selectionBorder, selectedState); }

void FateItemSlot::SetTooDear(bool value) {
    if (_priceText) _priceText->SetFont(value ? _tooDearFont.Get() : nullptr);
}

void FateItemSlot::Refresh() {
    // A null article leaves the old texts and icons in place.
    if (!fateCargoObject) return;
    const FateCargo& cargo = *fateCargoObject;
    const bool showsCount = cargo.Is<FateItemCargo>() && countValue >= 1;
    Widgets::ShowText(_fateText, showsCount ? std::to_string(countValue) : cargo.GetTitle().GetText());
    Widgets::ShowText(_priceText, std::to_string(cargo.GetFateCost()));
    Widgets::ShowText(_batchText, cargo.GetBatch() > 1 ? Concat("×", cargo.GetBatch()) : "");

    // Both icons are switched, since the slot may have shown an article of the other kind before.
    const bool isPackage = !cargo.Is<FateItemCargo>();
    Widgets::SetShown(_cargoIcon, isPackage);
    Widgets::SetShown(_itemIcon, !isPackage);
    Widgets::ShowSprite(isPackage ? _cargoIcon : _itemIcon, cargo.GetIcon());
}

} // namespace Zorvan::Game
