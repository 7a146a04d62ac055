/*
 * Describes the crafting types, including the stack size that content sets.
 */
#include "tree/item/Craft.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(CraftBranch);
ZORVAN_FIELDS(CraftSourceBranch, stack);
ZORVAN_RECORD(FCraftStackDefine, stackMax);

} // namespace Zorvan::Game
