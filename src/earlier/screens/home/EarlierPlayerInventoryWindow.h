#pragma once

#include "earlier/Forward.h"
#include "game/screens/home/PlayerInventoryWindow.h"

namespace Zorvan::Game::Earlier {

/// Shows all wares that the player owns between runs, with a tab for each group. Here they are looked at, locked and
/// upgraded.
class EarlierPlayerInventoryWindow : public PlayerInventoryWindow {
    ZORVAN_CLASS(EarlierPlayerInventoryWindow, PlayerInventoryWindow)
public:
    /// Constructs the window.
    void Init();
    /// Fills the bags, and forgets to which set the armor was narrowed.
    void Refresh() override;
    /// Redraws the materials, if it is open.
    void RefreshStuffs();
};

} // namespace Zorvan::Game::Earlier
