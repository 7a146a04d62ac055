#pragma once

#include "tree/item/Item.h"

namespace Zorvan::Game {

/// Base class for recipes. A recipe is an item that describes what can be crafted.
class RecipeLeaf : public ItemLeaf {
    ZORVAN_CLASS(RecipeLeaf, ItemLeaf)
};

/// The root branch of a recipe, an item that describes what can be crafted.
class RecipeBranch : public ItemBranch {
    ZORVAN_CLASS(RecipeBranch, ItemBranch)
};

} // namespace Zorvan::Game
