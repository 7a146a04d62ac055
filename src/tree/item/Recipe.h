#pragma once

#include "tree/item/Item.h"

namespace Zorvan::Game {

/// The base of items that say what can be crafted.
class RecipeLeaf : public ItemLeaf {
    ZORVAN_CLASS(RecipeLeaf, ItemLeaf)
};

/// The root of an item that says what can be crafted.
class RecipeBranch : public ItemBranch {
    ZORVAN_CLASS(RecipeBranch, ItemBranch)
};

} // namespace Zorvan::Game
