/*
 * Combines item filters into one test over a shared list.
 */
#include "tree/item/ItemFilter.h"

#include "tree/base/Lists.h"

namespace Zorvan::Game {

void CompositeItemFilterLeaf::RemoveFilter(ItemFilterLeaf* filter) { RemoveFirst(filterList, filter); }

bool UnionItemFilterLeaf::CanPass(ItemAbility* item) {
    // An empty list lets an item pass, because all_of is true for an empty range.
    return std::all_of(filterList.begin(), filterList.end(),
                       [&](ItemFilterLeaf* filter) { return filter->CanPass(item); });
}

} // namespace Zorvan::Game
