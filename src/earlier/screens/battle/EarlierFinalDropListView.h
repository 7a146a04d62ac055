#pragma once

#include <vector>

#include "earlier/drops/FinalSource.h"
#include "game/screens/FinalDropListView.h"

namespace Zorvan::Game::Earlier {

/// Shows the wares that the player has just received.
class EarlierFinalDropListView : public FinalDropListView {
    ZORVAN_CLASS(EarlierFinalDropListView, FinalDropListView)
public:
    /// Sets the wares in the list, and redraws the list. The list's node must be active.
    void SetDropItems(std::vector<FinalDropResult> value);
    void Refresh() override;
    void SetItem(GachaDropSlot& slot, const FinalDropResult& dropItem);
    /// Opens a panel with the details of the ware in the given slot.
    void SelectSlot(GachaDropSlot& slot);

private:
    std::vector<FinalDropResult> dropItemList;
};

} // namespace Zorvan::Game::Earlier
