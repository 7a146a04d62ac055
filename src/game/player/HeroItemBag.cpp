/*
 * Takes an item out of a bag that lists its items.
 */
#include "game/player/HeroItemBag.h"

#include "game/items/ItemChunk.h"
#include "tree/base/Lists.h"

namespace Zorvan::Game {

void HeroItemBagLeaf::RemoveItem(CommonItemChunk* item) { RemoveFirst(itemList, item); }

} // namespace Zorvan::Game
