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

/// Shows item tiles in a grid. The items are filtered, sorted, cut to the number of places and padded with empty tiles
/// to whole rows. Redrawing makes all tiles anew. The selected item stays selected for as long as it is listed.
class BagView : public Runtime::Widget {
    ZORVAN_CLASS(BagView, Runtime::Widget)
public:
    using Items = std::vector<Ptr<CultivateItemChunk>>;

    Ptr<ItemFilterLeaf> filterLeaf;
    Ptr<ItemComparerLeaf> comparerLeaf;
    Ptr<WarePropertyView> _propertyView;
    /// True for a bag that is only shown: no item is marked as new, and selecting one leaves its mark alone.
    bool annotationMode = false;
    int _space = 0;           ///< The number of places, or 0 for no limit.
    int _fillLine = 0;        ///< Pads to this number of rows, unless `_slotCount` is set.
    int currentSlotCount = 0; ///< The number of tiles after the last redraw.

    void Init() { Refresh(); }
    void Refresh() override { RefreshItemRoot(); }
    void RefreshItemRoot();
    void OnDisable() override;

    const Items& GetItemChunks() const { return itemDataList; }
    /// These also redraw.
    void SetItemChunks(Items items);
    void SetDescriptors(std::vector<Ptr<CultivateItemDescriptorBase>> descriptors);

    /// Selects a tile, removes the mark "new" from its item and shows the item in the property view.
    void SelectSlotRoot(WareSlot* slot);
    void Deselect() { MarkSlot(nullptr); }
    /// Runs when an empty tile is clicked.
    virtual void SelectSlot(WareSlot* slot);
    /// Returns the item of the current tile, or null.
    CultivateItemChunk* GetSelectedItem() const;
    std::vector<WareSlot*> GetSlots() const;
    WareSlotEvent& GetOnSelectSlot() { return _selectSlotEvent; }

protected:
    Ptr<Node> _bag;
    Ptr<WareSlot> _slotSource;
    /// Gives the number of columns by its width. When it is null, the width of the grid counts.
    Ptr<UiRect> _gridBorder;
    Ptr<GridLayout> _gridLayout;
    std::vector<Ptr<Node>> _keepSlots;
    int _slotCount = 0;                          ///< Pads to this number of tiles. With 0 the rows count.
    bool _slotAutoColumn = false;                ///< Pads to the rows of the grid, if nothing else is set.
    Ptr<Runtime::CultureTextWidget> _countLabel; ///< Its placeholders take the number of items and of places.
    WareSlotEvent _selectSlotEvent;

    Items itemDataList;
    std::vector<Ptr<CultivateItemDescriptorBase>> descriptorList;
    Ptr<WareSlot> currentSlot;
    bool showsItems = false; ///< False while it shows descriptors that it was given.

    void CollectDisplayItems();
    WareSlot& AddSlot(void (BagView::*onClick)(WareSlot*));
    void RefreshGridLayout(int filled);
    void RefreshLabel(std::size_t count);
    /// Destroys the tiles and selects nothing.
    void ClearSlots();
    /// Makes the tile the current one. Unless it is empty, it also becomes the only selected one.
    void MarkSlot(WareSlot* slot);
    int CountShown(std::size_t count) const;
};

} // namespace Zorvan::Game
