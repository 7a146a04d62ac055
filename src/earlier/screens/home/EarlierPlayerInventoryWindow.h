#pragma once

#include "earlier/Forward.h"
#include "game/screens/home/PlayerInventoryWindow.h"

namespace Zorvan::Game::Earlier {

/// All wares that the player owns between runs, a tab for each group. Here they are looked at, locked and upgraded.
class EarlierPlayerInventoryWindow : public PlayerInventoryWindow {
    ZORVAN_CLASS(EarlierPlayerInventoryWindow, PlayerInventoryWindow)
public:
    void Init(HomeGameMode* gameMode);
    /// Fills the bags, and forgets to which set the armor was narrowed.
    void Refresh() override;
    /// Redraws the materials, if it is open.
    void RefreshStuffs();
};

} // namespace Zorvan::Game::Earlier
