#pragma once

#include "tree/item/Item.h"

namespace Zorvan::Game {

/// How many of a material fit into one stack.
struct FCraftStackDefine {
    int stackMax = 0;
    static void Describe(RecordBuilder<FCraftStackDefine>& record);
};

/// Material for crafting.
class CraftLeaf : public ItemLeaf {
    ZORVAN_CLASS(CraftLeaf, ItemLeaf)
};
class CraftBranch : public ItemBranch {
    ZORVAN_CLASS(CraftBranch, ItemBranch)
};
class CraftSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(CraftSourceBranch, ItemSourceBranch)
public:
    const FCraftStackDefine& GetStackDefine() const { return stack; }

private:
    FCraftStackDefine stack;
};

/// The base of items that say what can be crafted.
class RecipeLeaf : public ItemLeaf {
    ZORVAN_CLASS(RecipeLeaf, ItemLeaf)
};
class RecipeBranch : public ItemBranch {
    ZORVAN_CLASS(RecipeBranch, ItemBranch)
};

} // namespace Zorvan::Game
