/*
 * Registers LootBranch, which adds one field to an item branch.
 */
#include "tree/item/Loot.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(LootBranch);

} // namespace Zorvan::Game
