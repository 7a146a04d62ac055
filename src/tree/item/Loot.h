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
    ItemAbility* GetLootItem() const { return lootItemChunk; }
    void SetLootItem(ItemAbility* value) { lootItemChunk = value; }

private:
    Ptr<ItemAbility> lootItemChunk;
};

} // namespace Zorvan::Game
