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

/// Shows wares in a grid of tiles, or numbers of wares by their kinds. Its tiles must be EarlierWareSlots.
class EarlierBagView : public BagView {
    ZORVAN_CLASS(EarlierBagView, BagView)
public:
    using Wares = std::vector<Ptr<Ware>>;

    void Refresh() override;
    void OnDisable() override;
    /// Makes the tiles anew. With isRequired, they show what the player holds against their counts.
    void RefreshBags(bool isRequired);
    void SelectSlot(WareSlot* slot) override;

    // These also redraw. The bag keeps a list of its own.

    void SetWares(Wares wares);
    void SetSources(std::vector<WareSourceCounter> sources) { SetCounters(std::move(sources), false); }
    /// Shows on the tiles what the player holds against these counts.
    void SetRequireSources(std::vector<WareSourceCounter> sources) { SetCounters(std::move(sources), true); }
    /// Does nothing for a ware that it has.
    void AddWare(Ware& ware);
    void RemoveWare(Ware* ware);
    void ClearWare() { SetWares({}); }

    // These don't redraw.

    void OrderWare(const WareGroupOrder& order);
    /// Gives a tile only to the pieces of this set, or to all wares for null.
    void FilteSuiteSource(SuiteSource* source);

    const Wares& GetWares() const { return wareList; }
    bool HasWare(const Ware* ware) const;
    /// Returns the ware of the current tile, or null.
    Ware* GetSelection() const;
    std::vector<EarlierWareSlot*> GetWareSlots() const;
    /// Returns what is selected in a bag that lets the player select several tiles.
    const std::vector<Ptr<WareSlot>>& GetSelectedSlots() const { return selectedSlotList; }

private:
    bool _multiSelectable = false; ///< Whether a click adds a tile to the selection, or takes it out.

    std::vector<Ptr<WareSlot>> selectedSlotList;
    Wares wareList;
    std::vector<WareSourceCounter> sourceList;
    Ptr<SuiteSource> suiteSourceFilter;
    bool showRequire = false;

    void SetCounters(std::vector<WareSourceCounter> sources, bool isRequired);
    EarlierWareSlot& AddWareSlot();
    /// These return how many tiles they have made.
    int ListWares();
    int ListSources();
};

} // namespace Zorvan::Game::Earlier
