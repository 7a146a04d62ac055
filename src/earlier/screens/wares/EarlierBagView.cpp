/*
 * Turns a list of wares, or a list of ware kinds with amounts, into selectable tiles. Setting one
 * list clears the other, and Refresh then rebuilds the tiles and the label. Filter and sort order
 * act on the stored data and become visible at the next Refresh. A selection passes through
 * SelectSlot, which opens the detail panel, updates the marks and then hands over to the base
 * class.
 */
#include "earlier/screens/wares/EarlierBagView.h"

#include <algorithm>

#include "earlier/player/PlayerInventory.h"
#include "earlier/screens/wares/EarlierWareSlot.h"
#include "earlier/wares/SuiteSource.h"
#include "earlier/wares/Ware.h"
#include "earlier/wares/WareGroupOrder.h"
#include "earlier/wares/WareSource.h"
#include "game/screens/Screens.h"
#include "game/screens/wares/WarePropertyView.h"
#include "game/screens/wares/WareSlot.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(EarlierBagView, _multiSelectable);

void EarlierBagView::SetWares(Wares wares) {
    wareList = std::move(wares);
    sourceList.clear();
    Refresh();
}

void EarlierBagView::SetCounters(std::vector<WareSourceCounter> sources, bool isRequired) {
    wareList.clear();
    sourceList = std::move(sources);
    showRequire = isRequired;
    Refresh();
}

bool EarlierBagView::HasWare(const Ware* ware) const {
    return ware && std::ranges::any_of(wareList, [&](const Ware* each) { return each == ware; });
}

void EarlierBagView::AddWare(Ware& ware) {
    if (!HasWare(&ware)) wareList.emplace_back(&ware);
    Refresh();
}

void EarlierBagView::RemoveWare(Ware* ware) {
    // Erases by value, so a ware that is not in the list changes nothing, though the bag is still
    // redrawn.
    std::erase(wareList, Ptr(ware));
    Refresh();
}

void EarlierBagView::OrderWare(const WareGroupOrder& order) {
    // The comparison dereferences both wares, so null entries must go first. The stable sort keeps
    // wares that compare equal in their previous order.
    std::erase(wareList, nullptr);
    std::ranges::stable_sort(wareList, [&](const Ware* a, const Ware* b) { return order.Compare(*a, *b) < 0; });
}

void EarlierBagView::FilteSuiteSource(SuiteSource* source) { suiteSourceFilter = source; }

void EarlierBagView::Refresh() {
    RefreshBags(showRequire);
    // Comes after RefreshBags, which drops null entries from the list. The number includes wares
    // that the filter hides.
    RefreshLabel(wareList.size());
}

void EarlierBagView::RefreshBags(bool isRequired) {
    showRequire = isRequired;
    const WareSlot* detailed = _propertyView ? _propertyView->GetSlot() : nullptr;
    // The panel may be showing a tile of this bag. It has to close before ClearSlots takes the
    // tiles away; a panel opened from another bag stays open.
    if (detailed && detailed->GetBag() == this) _propertyView->Close();
    ClearSlots();
    selectedSlotList.clear();
    std::erase(wareList, nullptr);
    RefreshGridLayout(ListWares() + ListSources());
}

EarlierWareSlot& EarlierBagView::AddWareSlot() { return *Ptr(Cast<EarlierWareSlot>(&AddSlot(&BagView::SelectSlot))); }

int EarlierBagView::ListWares() {
    const int limit = CountShown(wareList.size());
    int count = 0;
    for (Ware* ware : wareList) {
        if (count == limit) break;
        // A ware that the filter rejects does not raise the count, so it takes up none of the
        // limit.
        if (suiteSourceFilter && ware->source->suiteSource != suiteSourceFilter) continue;
        AddWareSlot().SetWare(ware);
        ++count;
    }
    return count;
}

int EarlierBagView::ListSources() {
    const PlayerInventory* inventory = PlayerInventory::GetMain();
    const int count = CountShown(sourceList.size());
    for (int i = 0; i < count; ++i) {
        const auto& [source, amount] = sourceList[static_cast<std::size_t>(i)];
        const int held = inventory ? PlayerInventory::CountStack(inventory->GetWares(source)) : 0;
        // With 3 held and 5 needed, the tile gets 3 and 5 if showRequire is set. Otherwise it gets
        // the stored amount, 5, and a requirement of 0.
        AddWareSlot().SetSourceRequire(source, showRequire ? held : amount, showRequire ? amount : 0);
    }
    return count;
}

void EarlierBagView::SelectSlot(WareSlot* slot) {
    const EarlierWareSlot& tile = *Ptr(Cast<EarlierWareSlot>(slot));
    if (_propertyView && tile.IsFilled()) {
        _propertyView->ShowRoot(slot);
        if (tile.source) Widgets::PlayClick();
    }
    if (_multiSelectable) {
        slot->SetSelected(!slot->IsSelected());
        // Removing the tile first covers both cases: a deselected tile leaves the list, and a
        // selected one is appended exactly once.
        std::erase(selectedSlotList, Ptr(slot));
        if (slot->IsSelected()) selectedSlotList.push_back(slot);
    } else if (tile.ware) {
        // In single selection, only a tile that holds a ware is marked; a tile that shows just a
        // kind of ware is not.
        MarkSlot(slot);
    }
    BagView::SelectSlot(slot);
}

void EarlierBagView::OnDisable() {
    BagView::OnDisable();
    // The list is emptied before the tiles are deselected, so the loop runs over its own copy.
    // Tiles that no longer exist are skipped.
    for (WareSlot* slot : std::exchange(selectedSlotList, {}))
        if (slot) slot->SetSelected(false);
}

Ware* EarlierBagView::GetSelection() const {
    const auto* tile = Cast<EarlierWareSlot>(currentSlot);
    return tile ? tile->ware : nullptr;
}

std::vector<EarlierWareSlot*> EarlierBagView::GetWareSlots() const {
    std::vector<EarlierWareSlot*> tiles;
    for (WareSlot* slot : GetSlots())
        if (auto* tile = Cast<EarlierWareSlot>(slot)) tiles.push_back(tile);
    return tiles;
}

} // namespace Zorvan::Game::Earlier
