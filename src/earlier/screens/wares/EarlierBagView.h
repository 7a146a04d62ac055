#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "earlier/wares/WareSourceCounter.h"
#include "game/screens/wares/BagView.h"

namespace Zorvan::Game {
class WareSlot;
} // namespace Zorvan::Game

namespace Zorvan::Game::Earlier {

class EarlierWareSlot;
class SuiteSource;
class WareGroupOrder;

/// Shows wares on a grid of tiles. Can also show kinds of wares with a number, such as the materials of a recipe. The
/// tiles must be EarlierWareSlots.
class EarlierBagView : public BagView {
    ZORVAN_CLASS(EarlierBagView, BagView)
public:
    using Wares = std::vector<Ptr<Ware>>;

    void Refresh() override;
    void OnDisable() override;
    /// Replaces all tiles by new ones. If isRequired is true, each tile for a kind of ware shows how many of them the
    /// player has, and how many are needed.
    void RefreshBags(bool isRequired);
    void SelectSlot(WareSlot* slot) override;

    // The functions below change the bag's own list of wares, and redraw the bag.

    void SetWares(Wares wares);
    void SetSources(std::vector<WareSourceCounter> sources) { SetCounters(std::move(sources), false); }
    /// Shows for each kind of ware how many of them the player has, and how many are needed. `sources` holds the needed
    /// numbers.
    void SetRequireSources(std::vector<WareSourceCounter> sources) { SetCounters(std::move(sources), true); }
    /// Adds a ware to the end of the bag. Does nothing if the bag contains the ware already.
    void AddWare(Ware& ware);
    void RemoveWare(Ware* ware);
    void ClearWare() { SetWares({}); }

    // The next two functions don't redraw the bag. Call Refresh afterwards.

    void OrderWare(const WareGroupOrder& order);
    /// Makes the bag show only the armor of one set. Pass null to show all wares.
    void FilteSuiteSource(SuiteSource* source);

    const Wares& GetWares() const { return wareList; }
    bool HasWare(const Ware* ware) const;
    /// Returns the ware on the selected tile. Returns null if no tile with a ware is selected.
    Ware* GetSelection() const;
    std::vector<EarlierWareSlot*> GetWareSlots() const;
    /// Returns the selected tiles. Empty unless _multiSelectable is true. Only tests call this function.
    const std::vector<Ptr<WareSlot>>& GetSelectedSlots() const { return selectedSlotList; }

private:
    /// If true, the player can select several tiles. A click on a selected tile deselects that tile.
    bool _multiSelectable = false;

    std::vector<Ptr<WareSlot>> selectedSlotList;
    Wares wareList;
    std::vector<WareSourceCounter> sourceList;
    Ptr<SuiteSource> suiteSourceFilter;
    bool showRequire = false;

    void SetCounters(std::vector<WareSourceCounter> sources, bool isRequired);
    EarlierWareSlot& AddWareSlot();
    /// Creates a tile for each ware in wareList that the filter allows. Returns the number of new tiles.
    int ListWares();
    /// Creates a tile for each entry of sourceList. Returns the number of new tiles.
    int ListSources();
};

} // namespace Zorvan::Game::Earlier
