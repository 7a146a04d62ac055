#pragma once

#include "tree/item/Item.h"

namespace Zorvan::Game {

/// Lies on the floor and holds another item.
class LootLeaf : public ItemLeaf {
    ZORVAN_CLASS(LootLeaf, ItemLeaf)
};
class LootBranch : public ItemBranch {
    ZORVAN_CLASS(LootBranch, ItemBranch)
public:
    Ptr<ItemAbility> lootItemChunk;
};

} // namespace Zorvan::Game
