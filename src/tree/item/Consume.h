#pragma once

#include "tree/item/Item.h"

namespace Zorvan::Game {

/// Something that is used up.
class ConsumeLeaf : public ItemLeaf {
    ZORVAN_CLASS(ConsumeLeaf, ItemLeaf)
};
class ConsumeBranch : public ItemBranch {
    ZORVAN_CLASS(ConsumeBranch, ItemBranch)
};
class ConsumeSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(ConsumeSourceBranch, ItemSourceBranch)
public:
    virtual ConsumeLeaf* CreateConsume(SkillLeaf* skill, FProbe* probe) { return nullptr; }
    /// One for each item and source; a new one for a leaf that belongs to no item.
    ConsumeLeaf* GetConsume(SkillLeaf* skill, FProbe* probe);
    template<class T> T* GetConsume(SkillLeaf* skill, FProbe* probe) { return Cast<T>(GetConsume(skill, probe)); }
};

} // namespace Zorvan::Game
