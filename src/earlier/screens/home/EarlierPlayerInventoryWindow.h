#pragma once

#include "earlier/Forward.h"
#include "game/screens/home/PlayerInventoryWindow.h"

namespace Zorvan::Game::Earlier {

class EarlierWarePropertyView;

/// Shows all wares that the player owns between runs, with a tab for each group. Here they are looked at, locked and
/// upgraded, and the played role drinks its elixirs.
class EarlierPlayerInventoryWindow : public PlayerInventoryWindow {
    ZORVAN_CLASS(EarlierPlayerInventoryWindow, PlayerInventoryWindow)
public:
    /// Constructs the window.
    void Init();
    /// Fills the bags, and forgets to which set the armor was narrowed.
    void Refresh() override;
    /// Redraws the materials, if it is open.
    void RefreshStuffs();
    /// Lets the played role drink the elixir whose details are open.
    void DrinkElixir();

private:
    EarlierWarePropertyView& GetDetails() const;
};

} // namespace Zorvan::Game::Earlier
