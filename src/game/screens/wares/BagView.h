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

/// A grid of item tiles: filtered, sorted, cut to its number of places and padded with empty tiles to whole rows. It
/// makes all its tiles anew whenever it is redrawn; the selected item stays selected for as long as it is listed.
class BagView : public Runtime::Widget {
    ZORVAN_CLASS(BagView, Runtime::Widget)
public:
    using Items = std::vector<Ptr<CultivateItemChunk>>;

    void Init() { Refresh(); }
    void Refresh() override { RefreshItemRoot(); }
    void RefreshItemRoot();
    void OnDisable() override;

    /// Both redraw.
    const Items& GetItemChunks() const { return itemDataList; }
    void SetItemChunks(Items items);
    void SetDescriptors(std::vector<Ptr<CultivateItemDescriptorBase>> descriptors);

    /// Marks the tile, takes the "new" from its item and shows it in the property view.
    void SelectSlotRoot(WareSlot* slot);
    /// What a click on an empty tile does.
    virtual void SelectSlot(WareSlot* slot);
    /// The item of the current tile, or none.
    CultivateItemChunk* GetSelectedItem() const;
    std::vector<WareSlot*> GetSlots() const;
    WareSlotEvent& GetOnSelectSlot() { return _selectSlotEvent; }

    Ptr<ItemFilterLeaf> filterLeaf;
    Ptr<ItemComparerLeaf> comparerLeaf;
    Ptr<WarePropertyView> _propertyView;
    /// A bag that only shows: nothing in it is marked as new, and nothing stops being so.
    bool annotationMode = false;
    /// The number of places; 0 is without limit.
    int _space = 0;
    int _fillLine = 0;
    /// The number up to which the last redraw padded.
    int currentSlotCount = 0;

protected:
    Ptr<Node> _bag;
    Ptr<WareSlot> _slotSource;
    /// The columns are counted in the border, or else in the grid itself.
    Ptr<UiRect> _gridBorder;
    Ptr<GridLayout> _gridLayout;
    std::vector<Ptr<Node>> _keepSlots;
    /// How far to pad: to so many tiles, else to so many rows, else to the grid's own count of rows.
    int _slotCount = 0;
    bool _slotAutoColumn = false;
    bool _multiSelectable = false;
    /// Takes the number of items and of places.
    Ptr<Runtime::CultureTextWidget> _countLabel;
    WareSlotEvent _selectSlotEvent;

    Items itemDataList;
    std::vector<Ptr<CultivateItemDescriptorBase>> descriptorList;
    Ptr<WareSlot> currentSlot;
    std::vector<Ptr<WareSlot>> selectedSlotList;
    /// Whether it shows items, and not descriptors that it was given.
    bool showsItems = false;

    void CollectDisplayItems();
    WareSlot& AddSlot(void (BagView::*onClick)(WareSlot*));
    void RefreshGridLayout(int filled);
    void RefreshLabel(std::size_t count);
    /// Destroys the tiles, and forgets which were selected.
    void ClearSlots();
    /// Makes the tile the current one, and the only selected one unless it is empty.
    void MarkSlot(WareSlot* slot);
    int CountShown(std::size_t count) const;
};

} // namespace Zorvan::Game
