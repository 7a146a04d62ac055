#pragma once

#include <vector>

#include "tree/item/ItemFilter.h"

namespace Zorvan::Game {

class SuiteSourceBranch;

/// The base of the filters of the player's items. This one lets nothing pass.
class CultivateItemFilterLeaf : public ItemFilterLeaf {
    ZORVAN_CLASS(CultivateItemFilterLeaf, ItemFilterLeaf)
};

/// Lets only the armor of the listed suites pass. While none is listed, everything passes.
class SuiteItemFilterLeaf : public CultivateItemFilterLeaf {
    ZORVAN_CLASS(SuiteItemFilterLeaf, CultivateItemFilterLeaf)
public:
    std::vector<Ptr<SuiteSourceBranch>> suites;

    bool CanPass(ItemAbility* item) override;
};

} // namespace Zorvan::Game
