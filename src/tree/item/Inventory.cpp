/*
 * Registers the component that creates its own inventory leaf.
 */
#include "tree/item/Inventory.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(InventoryBranch);

} // namespace Zorvan::Game
