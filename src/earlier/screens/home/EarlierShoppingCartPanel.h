#pragma once

#include "game/screens/home/ShoppingCartPanel.h"

namespace Zorvan::Game::Earlier {

/// Pays from the PlayerInventory, and fills it with what was bought.
class EarlierShoppingCartPanel : public ShoppingCartPanel {
    ZORVAN_CLASS(EarlierShoppingCartPanel, ShoppingCartPanel)
public:
    std::int64_t GetFate() const override;

protected:
    void Purchase(const FateCargo& cargo, int amount, std::int64_t price, FinalDropListView& resultList) override;
};

} // namespace Zorvan::Game::Earlier
