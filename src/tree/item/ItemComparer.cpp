/*
 * Orders items for sorting, either by one rule or by a chain of comparers asked in turn.
 */
#include "tree/item/ItemComparer.h"

#include "tree/base/Lists.h"

namespace Zorvan::Game {

int ItemComparerLeaf::Compare(ItemAbility* x, ItemAbility* y) {
    const int order = ExecuteCompare(x, y);
    // Reduces the result to its sign, so 7 becomes 1, or -1 if invertFlag is set.
    const int sign = (order > 0) - (order < 0);
    return invertFlag ? -sign : sign;
}

int CompositeItemComparerLeaf::Compare(ItemAbility* x, ItemAbility* y) {
    for (ItemComparerLeaf* comparer : comparerList)
        if (const int order = comparer->Compare(x, y)) return order;
    return 0;
}

void CompositeItemComparerLeaf::RemoveComparer(ItemComparerLeaf* comparer) { RemoveFirst(comparerList, comparer); }

} // namespace Zorvan::Game
