#pragma once

#include "tree/item/Item.h"

namespace Zorvan::Game {

/// Decides which of two items comes first in a sorted list.
class ItemComparerLeaf : public Leaf {
    ZORVAN_CLASS(ItemComparerLeaf, Leaf)
public:
    bool invertFlag = false; ///< If true, the order is reversed.

    /// Returns -1 if `x` comes first, 1 if `y` comes first, and 0 if both are equal.
    virtual int Compare(ItemAbility* x, ItemAbility* y);
    /// Returns a negative number if `x` comes first, a positive number if `y` comes first, and 0 if both are equal.
    /// Subclasses override this. Compare then applies invertFlag.
    virtual int ExecuteCompare(ItemAbility* x, ItemAbility* y) { return 0; }
};

/// Combines several comparers. If the first one finds two items equal, the second one decides, and so on.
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
