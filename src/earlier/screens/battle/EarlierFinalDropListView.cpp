/*
 * Builds one slot for each received ware and opens a ware's details when its slot is clicked.
 * Setting the list stores it and rebuilds all slots from the stored copy, and each slot gets its
 * click listener while it is being filled.
 */
#include "earlier/screens/battle/EarlierFinalDropListView.h"

#include "earlier/screens/wares/EarlierGachaDropSlot.h"
#include "earlier/screens/wares/EarlierWarePropertyView.h"
#include "earlier/wares/Ware.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(EarlierFinalDropListView);

void EarlierFinalDropListView::SetDropItems(std::vector<FinalDropResult> value) {
    dropItemList = std::move(value);
    Refresh();
}

void EarlierFinalDropListView::Refresh() {
    ClearSlots();
    for (const FinalDropResult& result : dropItemList) {
        GachaDropSlot& slot = AddSlot();
        SetItem(slot, result);
        slot.Hide();
    }
}

void EarlierFinalDropListView::SetItem(GachaDropSlot& slot, const FinalDropResult& dropItem) {
    auto* earlier = slot.As<EarlierGachaDropSlot>();
    if (!earlier) return;
    if (dropItem.ware)
        earlier->SetDropItem(dropItem.ware);
    else
        earlier->SetDisplayItem(dropItem.displayWare);
    // The listener holds a reference to the slot, so the slot must live as long as its listener.
    // Each call adds a listener, so fill a slot only once.
    slot.OnClickSlot().AddListener([this, &slot] { SelectSlot(slot); });
}

void EarlierFinalDropListView::SelectSlot(GachaDropSlot& slot) {
    auto* view = Cast<EarlierWarePropertyView>(_itemPropertyView.Get());
    if (!view) return;
    view->Open();
    view->Show(slot._currentWareSlot);
}

} // namespace Zorvan::Game::Earlier
