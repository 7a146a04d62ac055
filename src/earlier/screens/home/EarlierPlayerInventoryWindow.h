#pragma once

#include "earlier/Forward.h"
#include "game/screens/home/PlayerInventoryWindow.h"

namespace Zorvan::Game::Earlier {

class EarlierWarePropertyView;

/// Shows all wares that the player owns between runs, with a tab for each group of wares. The player can lock and
/// upgrade wares here, and give elixirs to the role that is being played.
class EarlierPlayerInventoryWindow : public PlayerInventoryWindow {
    ZORVAN_CLASS(EarlierPlayerInventoryWindow, PlayerInventoryWindow)
public:
    /// Constructs the window, and connects its buttons.
    void Init();
    /// Shows the wares that the player owns now. The filter for armor is reset, so that armor of all sets is shown.
    void Refresh() override;
    /// Redraws the player's materials. Does nothing if the window is closed.
    void RefreshStuffs();
    /// Lets the role that is being played drink the elixir whose details are shown.
    void DrinkElixir();

private:
    EarlierWarePropertyView& GetDetails() const;
};

} // namespace Zorvan::Game::Earlier
