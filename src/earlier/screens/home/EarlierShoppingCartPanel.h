#pragma once

#include "game/screens/home/ShoppingCartPanel.h"

namespace Zorvan::Game::Earlier {

/// The shopping cart of the fate store. The player pays with the fate in the PlayerInventory, which also receives what
/// the player buys.
class EarlierShoppingCartPanel : public ShoppingCartPanel {
    ZORVAN_CLASS(EarlierShoppingCartPanel, ShoppingCartPanel)
public:
    std::int64_t GetFate() const override;

protected:
    void Purchase(const FateCargo& cargo, int amount, std::int64_t price, FinalDropListView& resultList) override;
};

} // namespace Zorvan::Game::Earlier
