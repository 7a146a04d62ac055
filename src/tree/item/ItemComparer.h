#pragma once

#include "tree/item/Item.h"

namespace Zorvan::Game {

/// Says which of two items comes first.
class ItemComparerLeaf : public Leaf {
    ZORVAN_CLASS(ItemComparerLeaf, Leaf)
public:
    /// -1, 0 or 1; the other way round when inverted.
    virtual int Compare(ItemAbility* x, ItemAbility* y);
    /// Any negative number, 0 or any positive number.
    virtual int ExecuteCompare(ItemAbility* x, ItemAbility* y) { return 0; }
    bool invertFlag = false;
};

/// Asks several comparers: each decides where those before it find two items equal.
class CompositeItemComparerLeaf : public ItemComparerLeaf {
    ZORVAN_CLASS(CompositeItemComparerLeaf, ItemComparerLeaf)
public:
    int Compare(ItemAbility* x, ItemAbility* y) override;
    void Clear(FProbe* probe = nullptr) override { comparerList.clear(); }
    void AddComparer(ItemComparerLeaf* comparer) { comparerList.push_back(comparer); }
    void RemoveComparer(ItemComparerLeaf* comparer);

private:
    std::vector<ItemComparerLeaf*> comparerList;
};

} // namespace Zorvan::Game
