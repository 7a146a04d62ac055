#pragma once

#include "tree/item/Item.h"

namespace Zorvan::Game {

/// An item that is used up, such as a potion.
class ConsumeLeaf : public ItemLeaf {
    ZORVAN_CLASS(ConsumeLeaf, ItemLeaf)
};

/// The root branch of an item that is used up, such as a potion.
class ConsumeBranch : public ItemBranch {
    ZORVAN_CLASS(ConsumeBranch, ItemBranch)
};

/// Base class for components that create consumable items for other leaves.
class ConsumeSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(ConsumeSourceBranch, ItemSourceBranch)
public:
    virtual ConsumeLeaf* CreateConsume(SkillLeaf* skill, FProbe* probe) { return nullptr; }
    /// Returns the consumable for `skill`. All leaves of one item share one consumable. For a leaf that belongs to no
    /// item, each call creates a new consumable.
    ConsumeLeaf* GetConsume(SkillLeaf* skill, FProbe* probe);
    template<class T> T* GetConsume(SkillLeaf* skill, FProbe* probe) { return Cast<T>(GetConsume(skill, probe)); }
};

} // namespace Zorvan::Game
