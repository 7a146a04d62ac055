#pragma once

#include "tree/item/Item.h"

namespace Zorvan::Game {

/// Sets how many pieces of a material fit into one stack.
struct FCraftStackDefine {
    int stackMax = 0;
    static void Describe(RecordBuilder<FCraftStackDefine>& record);
};

/// A material for crafting.
class CraftLeaf : public ItemLeaf {
    ZORVAN_CLASS(CraftLeaf, ItemLeaf)
};

/// The root branch of a material for crafting.
class CraftBranch : public ItemBranch {
    ZORVAN_CLASS(CraftBranch, ItemBranch)
};

/// A component that holds the settings of a crafting material.
class CraftSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(CraftSourceBranch, ItemSourceBranch)
public:
    const FCraftStackDefine& GetStackDefine() const { return stack; }

private:
    FCraftStackDefine stack;
};

} // namespace Zorvan::Game
