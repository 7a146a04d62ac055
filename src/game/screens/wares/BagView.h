#pragma once

#include <vector>

#include "game/screens/wares/WareSlot.h"

namespace Zorvan {
class GridLayout;
class UiRect;
} // namespace Zorvan

namespace Zorvan::Game {

class ItemComparerLeaf;
class ItemFilterLeaf;
class WarePropertyView;

/// Shows items in a grid of slots. The items are filtered and sorted. Empty slots can fill the rest of the grid. Each
/// refresh creates all slots again. The selected item stays selected as long as it is in the list.
class BagView : public Runtime::Widget {
    ZORVAN_CLASS(BagView, Runtime::Widget)
public:
    using Items = std::vector<Ptr<CultivateItemChunk>>;

    Ptr<ItemFilterLeaf> filterLeaf;
    Ptr<ItemComparerLeaf> comparerLeaf;
    Ptr<WarePropertyView> _propertyView;
    /// If true, the slots do not show which items are new, and an item stays new when it is selected.
    bool annotationMode = false;
    int _space = 0;    ///< The maximum number of items, or 0 for no limit.
    int _fillLine = 0; ///< If not 0, there are at least this many rows. Ignored if `_slotCount` is set.
    /// The view adds empty slots until it has this many. If there are more items, it only completes the last row, and
    /// this is the number of slots in a row.
    int currentSlotCount = 0;

    void Init() { Refresh(); }
    void Refresh() override { RefreshItemRoot(); }
    void RefreshItemRoot();
    void OnDisable() override;

    const Items& GetItemChunks() const { return itemDataList; }
    /// Sets the items, and refreshes the view.
    void SetItemChunks(Items items);
    /// Makes the view show the given descriptions instead of items, and refreshes it.
    void SetDescriptors(std::vector<Ptr<CultivateItemDescriptorBase>> descriptors);

    /// Selects a slot, removes the mark "new" from its item and shows the item in _propertyView.
    void SelectSlotRoot(WareSlot* slot);
    void Deselect() { MarkSlot(nullptr); }
    /// Called when an empty slot is clicked.
    virtual void SelectSlot(WareSlot* slot);
    /// Returns the item in the current slot, or null.
    CultivateItemChunk* GetSelectedItem() const;
    std::vector<WareSlot*> GetSlots() const;
    WareSlotEvent& GetOnSelectSlot() { return _selectSlotEvent; }

protected:
    Ptr<Node> _bag;
    Ptr<WareSlot> _slotSource;
    /// The widget whose width determines the number of columns. If null, the width of the grid is used.
    Ptr<UiRect> _gridBorder;
    Ptr<GridLayout> _gridLayout;
    std::vector<Ptr<Node>> _keepSlots;
    /// If there are fewer items than this, empty slots are added up to this number. If 0, `_fillLine` determines the
    /// number of slots.
    int _slotCount = 0;
    /// If true, empty slots are added until there are as many rows as the grid's `constraintCount`. Ignored if
    /// `_slotCount` or `_fillLine` is set.
    bool _slotAutoColumn = false;
    /// Shows the number of items and the maximum number. Its text has a placeholder for each of them.
    Ptr<Runtime::CultureTextWidget> _countLabel;
    WareSlotEvent _selectSlotEvent;

    Items itemDataList;
    std::vector<Ptr<CultivateItemDescriptorBase>> descriptorList;
    Ptr<WareSlot> currentSlot;
    bool showsItems = false; ///< True after SetItemChunks, and false after SetDescriptors.

    void CollectDisplayItems();
    WareSlot& AddSlot(void (BagView::*onClick)(WareSlot*));
    void RefreshGridLayout(int filled);
    void RefreshLabel(std::size_t count);
    /// Destroys all child nodes of _bag that are not in _keepSlots, and resets the selection.
    void ClearSlots();
    /// Makes `slot` the current slot and deselects all others. `slot` itself is selected only if it contains an item.
    void MarkSlot(WareSlot* slot);
    int CountShown(std::size_t count) const;
};

} // namespace Zorvan::Game
