/*
 * Registers RecipeBranch, which adds no fields to an item branch.
 */
#include "tree/item/Recipe.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(RecipeBranch);

} // namespace Zorvan::Game
