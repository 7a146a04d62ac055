#pragma once

#include "tree/item/Item.h"

namespace Zorvan::Game {

/// Says which of two items comes first in a sorted list.
class ItemComparerLeaf : public Leaf {
    ZORVAN_CLASS(ItemComparerLeaf, Leaf)
public:
    bool invertFlag = false; ///< Turns the order round.

    /// Returns -1 if x comes first, 1 if y does, and 0 if both are equal.
    virtual int Compare(ItemAbility* x, ItemAbility* y);
    /// Returns any negative number if x comes first, any positive one if y does, and 0 if both are equal. Subclasses
    /// override it; the inversion is not their business.
    virtual int ExecuteCompare(ItemAbility* x, ItemAbility* y) { return 0; }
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
