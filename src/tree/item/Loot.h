#pragma once

#include "tree/item/Item.h"

namespace Zorvan::Game {

/// An item that lies on the floor and holds another one.
class LootLeaf : public ItemLeaf {
    ZORVAN_CLASS(LootLeaf, ItemLeaf)
};

/// The root of an item that lies on the floor.
class LootBranch : public ItemBranch {
    ZORVAN_CLASS(LootBranch, ItemBranch)
public:
    Ptr<ItemAbility> lootItemChunk; ///< The item that whoever picks it up gets.
};

} // namespace Zorvan::Game
