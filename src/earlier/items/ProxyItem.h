#pragma once

#include "earlier/items/Item.h"

namespace Zorvan::Game::Earlier {

class FinalSource;

/// An item that has no effect and only occupies the main slot of its group.
class ProxyItem : public Item {
    ZORVAN_CLASS(ProxyItem, Item)
public:
    void Init() override;
    void Mount() override;
};

/// A placeholder that a chest shows when there are too few items to offer. The player who chooses it gets a reward for
/// the home base instead of an item.
class ItemFinalSourceWarpper : public Item {
    ZORVAN_CLASS(ItemFinalSourceWarpper, Item)
public:
    Ptr<FinalSource> final;

    void Mount() override {}
    void Unload() override {}
    void Dead() override {}
};

} // namespace Zorvan::Game::Earlier
