/*
 * Combines comparers and filters through lists that are walked in the order in which entries were
 * added. The first comparer with a nonzero result decides, and the first filter that refuses an
 * item ends the check.
 */
#include "tree/item/ItemOrder.h"

#include "engine/core/Describe.h"
#include "tree/base/Lists.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(ItemComparerLeaf) {}
ZORVAN_DESCRIBE(CompositeItemComparerLeaf) {}
ZORVAN_DESCRIBE(ItemFilterLeaf) {}
ZORVAN_DESCRIBE(CompositeItemFilterLeaf) {}
ZORVAN_DESCRIBE(UnionItemFilterLeaf) {}
ZORVAN_DESCRIBE(InventoryLeaf) {}
ZORVAN_DESCRIBE(InventoryBranch) {}

int ItemComparerLeaf::Compare(ItemAbility* x, ItemAbility* y) {
    const int order = ExecuteCompare(x, y);
    // Reduces the result to -1, 0 or 1 before it is negated: -7 becomes -1, or 1 when inverted.
    const int sign = (order > 0) - (order < 0);
    return invertFlag ? -sign : sign;
}

int CompositeItemComparerLeaf::Compare(ItemAbility* x, ItemAbility* y) {
    for (ItemComparerLeaf* comparer : comparerList)
        if (const int order = comparer->Compare(x, y)) return order;
    return 0;
}

void CompositeItemComparerLeaf::RemoveComparer(ItemComparerLeaf* comparer) { RemoveFirst(comparerList, comparer); }
void CompositeItemFilterLeaf::RemoveFilter(ItemFilterLeaf* filter) { RemoveFirst(filterList, filter); }

bool UnionItemFilterLeaf::CanPass(ItemAbility* item) {
    // With no filters, all_of is true, so the item passes.
    return std::all_of(filterList.begin(), filterList.end(),
                       [&](ItemFilterLeaf* filter) { return filter->CanPass(item); });
}

} // namespace Zorvan::Game
