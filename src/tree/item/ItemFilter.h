#pragma once

#include "tree/item/Item.h"

namespace Zorvan::Game {

/// Says whether an item is shown in a list.
class ItemFilterLeaf : public Leaf {
    ZORVAN_CLASS(ItemFilterLeaf, Leaf)
public:
    virtual bool CanPass(ItemAbility* item) { return false; }
};

/// The base of filters that are made of other filters.
class CompositeItemFilterLeaf : public ItemFilterLeaf {
    ZORVAN_CLASS(CompositeItemFilterLeaf, ItemFilterLeaf)
public:
    void Clear(FProbe* probe = nullptr) override { filterList.clear(); }
    void AddFilter(ItemFilterLeaf* filter) { filterList.push_back(filter); }
    void RemoveFilter(ItemFilterLeaf* filter);

protected:
    std::vector<ItemFilterLeaf*> filterList;
};

/// Lets an item pass when all its filters do.
class UnionItemFilterLeaf : public CompositeItemFilterLeaf {
    ZORVAN_CLASS(UnionItemFilterLeaf, CompositeItemFilterLeaf)
public:
    bool CanPass(ItemAbility* item) override;
};

} // namespace Zorvan::Game
