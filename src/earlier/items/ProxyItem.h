#pragma once

#include "earlier/items/Item.h"

namespace Zorvan::Game::Earlier {

class FinalSource;

/// An item that only occupies the main slot of its group.
class ProxyItem : public Item {
    ZORVAN_CLASS(ProxyItem, Item)
public:
    void Init() override;
    void Mount() override;
};

/// Fills a slot of an offer for which no item is left. It stands for a reward that the player takes home.
class ItemFinalSourceWarpper : public Item {
    ZORVAN_CLASS(ItemFinalSourceWarpper, Item)
public:
    Ptr<FinalSource> final;

    void Mount() override {}
    void Unload() override {}
    void Dead() override {}
};

} // namespace Zorvan::Game::Earlier
