/*
 * Connects five equipment tiles to two panels: clicking a tile with a ware opens its details, and
 * clicking one without a ware opens the panel for selection.
 */
#include "earlier/screens/wares/EquipView.h"

#include "earlier/screens/wares/EarlierWarePropertyView.h"
#include "earlier/screens/wares/EarlierWareSlot.h"
#include "engine/core/Describe.h"
#include "engine/ui/Button.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(EquipView) {
    ZORVAN_REQUIRED(_weaponSlot, _armorSlot, _amuletSlot, _ringSlot, _treasureSlot);
    ZORVAN_OPTIONAL(propertyView, selectView);
}

std::array<EarlierWareSlot*, 5> EquipView::GetSlots() const {
    return {_weaponSlot, _armorSlot, _amuletSlot, _ringSlot, _treasureSlot};
}

void EquipView::OnStart() {
    for (EarlierWareSlot* slot : GetSlots()) slot->Refresh();
}

void EquipView::Init() {
    // The pointer is captured by value, so each listener keeps its own tile after the loop ends.
    for (EarlierWareSlot* slot : GetSlots()) slot->GetButton().onClick.AddListener([this, slot] { SelectSlot(*slot); });
}

void EquipView::SelectSlot(EarlierWareSlot& slot) {
    // The ware is checked at the time of the click. If the chosen view is null, nothing happens.
    if (EarlierWarePropertyView* view = slot.ware ? propertyView : selectView) view->Show(&slot);
}

} // namespace Zorvan::Game::Earlier
