#pragma once

#include <vector>

#include "tree/item/ItemFilter.h"

namespace Zorvan::Game {

class SuiteSourceBranch;

/// Base class for filters of the player's items. By itself, it rejects all items.
class CultivateItemFilterLeaf : public ItemFilterLeaf {
    ZORVAN_CLASS(CultivateItemFilterLeaf, ItemFilterLeaf)
};

/// Accepts only armor that belongs to one of the given suites. If `suites` is empty, accepts all items.
class SuiteItemFilterLeaf : public CultivateItemFilterLeaf {
    ZORVAN_CLASS(SuiteItemFilterLeaf, CultivateItemFilterLeaf)
public:
    std::vector<Ptr<SuiteSourceBranch>> suites;

    bool CanPass(ItemAbility* item) override;
};

} // namespace Zorvan::Game
