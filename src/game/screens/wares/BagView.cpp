#include "game/screens/wares/BagView.h"

#include <algorithm>
#include <span>

#include "engine/core/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/GridLayout.h"
#include "engine/ui/UiRect.h"
#include "framework/widgets/CultureTextWidget.h"
#include "game/cultivation/CultivateItemInventory.h"
#include "game/items/descriptions/CultivateItemDescriptor.h"
#include "game/items/descriptions/DescribeContext.h"
#include "game/items/equipment/CultivateItem.h"
#include "game/screens/Screens.h"
#include "game/screens/wares/WarePropertyView.h"
#include "tree/item/ItemComparer.h"
#include "tree/item/ItemFilter.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(BagView) {
    ZORVAN_REQUIRED(_bag, _slotSource);
    ZORVAN_OPTIONAL(annotationMode, _gridBorder, _gridLayout, _keepSlots, _space, _slotCount, _slotAutoColumn,
                    _fillLine);
    ZORVAN_OPTIONAL(_countLabel, _propertyView);
}

void BagView::SetItemChunks(Items items) {
    itemDataList = std::move(items);
    showsItems = true;
    RefreshItemRoot();
}

void BagView::SetDescriptors(std::vector<Ptr<CultivateItemDescriptorBase>> descriptors) {
    descriptorList = std::move(descriptors);
    showsItems = false;
    RefreshItemRoot();
}

int BagView::CountShown(std::size_t count) const {
    return _space >= 1 ? std::min(_space, static_cast<int>(count)) : static_cast<int>(count);
}

void BagView::RefreshItemRoot() {
    const CultivateItemChunk* selected = GetSelectedItem();
    const bool showsDetails = selected && _propertyView && _propertyView->GetSlot() == currentSlot &&
                              _propertyView->GetNode().IsActiveInHierarchy();
    ClearSlots();
    if (showsItems) CollectDisplayItems();
    const int count = CountShown(descriptorList.size());
    for (const auto& descriptor : std::span(descriptorList).first(static_cast<std::size_t>(count))) {
        WareSlot& slot = AddSlot(&BagView::SelectSlotRoot);
        // Prefers the item's own view model, because a view model that the slot creates stays in memory until the scene
        // ends.
        auto* item = Cast<CultivateItemChunk>(descriptor->GetItem());
        if (item)
            slot.SetItemChunk(item);
        else
            slot.SetDescriptor(descriptor);
        if (selected && item == selected) currentSlot = &slot;
    }
    RefreshGridLayout(count);
    RefreshLabel(itemDataList.size());

    if (currentSlot) currentSlot->SetSelected(true);
    if (!showsDetails) return;
    if (currentSlot)
        _propertyView->ShowRoot(currentSlot);
    else
        _propertyView->Close();
}

void BagView::ClearSlots() {
    currentSlot = nullptr;
    for (Node* child : _bag->GetChildren())
        if (std::ranges::find(_keepSlots, Ptr(child)) == _keepSlots.end()) child->Destroy();
}

void BagView::CollectDisplayItems() {
    std::vector<CultivateItemChunk*> shown;
    for (CultivateItemChunk* item : itemDataList)
        if (item && (!filterLeaf || filterLeaf->CanPass(item))) shown.push_back(item);
    if (comparerLeaf)
        std::ranges::stable_sort(shown, [&](auto* a, auto* b) { return comparerLeaf->Compare(a, b) < 0; });
    descriptorList.clear();
    for (const CultivateItemChunk* item : shown) descriptorList.push_back(item->GetCultivateItemDescriptor());
}

WareSlot& BagView::AddSlot(void (BagView::*onClick)(WareSlot*)) {
    WareSlot& slot = Widgets::AddEntry(_slotSource, _bag);
    slot.Init(this);
    slot.GetWareSlotContext()->showNew = !annotationMode;
    slot.GetButton().onClick.AddListener([this, onClick, &slot] { (this->*onClick)(&slot); });
    return slot;
}

void BagView::RefreshGridLayout(int filled) {
    if (!_gridLayout) return;
    const UiRect& border = _gridBorder ? *_gridBorder : UiRect::Of(_gridLayout->GetNode());
    const float room = border.GetSize().x - _gridLayout->padding.GetSize().x;
    const float step = _gridLayout->cellSize.x + _gridLayout->spacing.x / 2;
    const int columns = std::max(static_cast<int>(room / step), 1);

    if (_slotCount >= 1)
        currentSlotCount = _slotCount;
    else if (_fillLine >= 1)
        currentSlotCount = _fillLine * columns;
    else if (_slotAutoColumn)
        currentSlotCount = _gridLayout->constraintCount * columns;
    else
        return;
    // If there are more items than slots, adds only the empty slots that complete the last row.
    if (filled > currentSlotCount) {
        currentSlotCount = columns;
        filled = (filled - 1) % columns + 1;
    }
    for (int i = filled; i < currentSlotCount; ++i) AddSlot(&BagView::SelectSlot).RefreshRoot();
}

void BagView::RefreshLabel(std::size_t count) {
    if (_countLabel && _countLabel->GetNode().IsActive()) _countLabel->Fill(CountShown(count), _space);
}

std::vector<WareSlot*> BagView::GetSlots() const {
    std::vector<WareSlot*> slots;
    for (const Node* child : _bag->GetChildren())
        if (auto* slot = child->Get<WareSlot>()) slots.push_back(slot);
    return slots;
}

CultivateItemChunk* BagView::GetSelectedItem() const { return currentSlot ? currentSlot->GetItemChunk() : nullptr; }

void BagView::MarkSlot(WareSlot* slot) {
    currentSlot = slot;
    for (WareSlot* each : GetSlots()) each->SetSelected(each == slot && each->IsFilled());
}

void BagView::SelectSlotRoot(WareSlot* slot) {
    MarkSlot(slot);
    const CultivateItemChunk* item = GetSelectedItem();
    if (item && !annotationMode && item->GetRoot()->GetState()->newFlag) {
        item->GetRoot()->GetState()->newFlag = false;
        slot->RefreshRoot();
        CultivateItemInventoryLeaf::Get()->SaveArchive();
    }
    if (_propertyView) _propertyView->ShowRoot(slot);
    _selectSlotEvent.Invoke(slot);
}

void BagView::SelectSlot(WareSlot* slot) { _selectSlotEvent.Invoke(slot); }

void BagView::OnDisable() {
    if (WareSlot* slot = std::exchange(currentSlot, nullptr)) slot->SetSelected(false);
}

} // namespace Zorvan::Game
