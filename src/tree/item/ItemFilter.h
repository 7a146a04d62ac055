#pragma once

#include "tree/item/Item.h"

namespace Zorvan::Game {

/// Decides whether an item is shown in a list.
class ItemFilterLeaf : public Leaf {
    ZORVAN_CLASS(ItemFilterLeaf, Leaf)
public:
    virtual bool CanPass(ItemAbility* item) { return false; }
};

/// Base class for filters that combine several other filters.
class CompositeItemFilterLeaf : public ItemFilterLeaf {
    ZORVAN_CLASS(CompositeItemFilterLeaf, ItemFilterLeaf)
public:
    void Clear(FProbe* probe = nullptr) override { filterList.clear(); }
    void AddFilter(ItemFilterLeaf* filter) { filterList.push_back(filter); }
    void RemoveFilter(ItemFilterLeaf* filter);

protected:
    std::vector<ItemFilterLeaf*> filterList;
};

/// Shows an item only if all filters in its list let the item pass.
class UnionItemFilterLeaf : public CompositeItemFilterLeaf {
    ZORVAN_CLASS(UnionItemFilterLeaf, CompositeItemFilterLeaf)
public:
    bool CanPass(ItemAbility* item) override;
};

} // namespace Zorvan::Game
