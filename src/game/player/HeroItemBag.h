#pragma once

#include <vector>

#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class CommonItemChunk;

/// Holds the items of one kind that the hero carries, in the order in which they were picked.
class HeroItemBagLeaf : public SkillLeaf {
    ZORVAN_CLASS(HeroItemBagLeaf, SkillLeaf)
public:
    std::vector<Ptr<CommonItemChunk>> itemList;

    void AddItem(CommonItemChunk* item) { itemList.push_back(item); }
    void RemoveItem(CommonItemChunk* item);
    void Clear(FProbe* probe = nullptr) override { itemList.clear(); }
};

} // namespace Zorvan::Game
