#pragma once

#include "tree/base/SkillBranch.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

/// The base of what holds items.
class InventoryLeaf : public SkillLeaf {
    ZORVAN_CLASS(InventoryLeaf, SkillLeaf)
};

/// A branch with an inventory of its own.
class InventoryBranch : public SkillBranch {
    ZORVAN_CLASS(InventoryBranch, SkillBranch)
public:
    InventoryLeaf* const inventoryLeaf = New<InventoryLeaf>();
};

} // namespace Zorvan::Game
