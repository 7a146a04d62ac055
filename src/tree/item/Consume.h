#pragma once

#include "tree/item/Item.h"

namespace Zorvan::Game {

/// An item that is used up, such as a potion.
class ConsumeLeaf : public ItemLeaf {
    ZORVAN_CLASS(ConsumeLeaf, ItemLeaf)
};

/// The root of an item that is used up.
class ConsumeBranch : public ItemBranch {
    ZORVAN_CLASS(ConsumeBranch, ItemBranch)
};

/// The base of the sources that make consumables for leaves that ask.
class ConsumeSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(ConsumeSourceBranch, ItemSourceBranch)
public:
    virtual ConsumeLeaf* CreateConsume(SkillLeaf* skill, FProbe* probe) { return nullptr; }
    /// Returns the consumable for a leaf. Leaves of one item share one; any other leaf gets a new one.
    ConsumeLeaf* GetConsume(SkillLeaf* skill, FProbe* probe);
    template<class T> T* GetConsume(SkillLeaf* skill, FProbe* probe) { return Cast<T>(GetConsume(skill, probe)); }
};

} // namespace Zorvan::Game
