#pragma once

#include "tree/base/SkillBranch.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

/// Base class for containers that hold items.
class InventoryLeaf : public SkillLeaf {
    ZORVAN_CLASS(InventoryLeaf, SkillLeaf)
};

/// A component that creates its own inventory.
class InventoryBranch : public SkillBranch {
    ZORVAN_CLASS(InventoryBranch, SkillBranch)
public:
    InventoryLeaf* const inventoryLeaf = New<InventoryLeaf>();
};

} // namespace Zorvan::Game
