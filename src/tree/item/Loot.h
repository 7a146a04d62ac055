#pragma once

#include "tree/item/Item.h"

namespace Zorvan::Game {

/// An item that lies on the floor. It contains the item that the player gets.
class LootLeaf : public ItemLeaf {
    ZORVAN_CLASS(LootLeaf, ItemLeaf)
};

/// The root branch of loot, an item that lies on the floor.
class LootBranch : public ItemBranch {
    ZORVAN_CLASS(LootBranch, ItemBranch)
public:
    Ptr<ItemAbility> lootItemChunk; ///< The item that is given to whoever picks up the loot.
};

} // namespace Zorvan::Game
