#pragma once

#include "tree/item/ItemRoute.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

/// An attribute that is a sum. Other objects can add their attributes to it.
class CommonAccumulateExpressLeaf : public AccumulateExpressLeaf, public IAttachmentPort {
    ZORVAN_CLASS(CommonAccumulateExpressLeaf, AccumulateExpressLeaf)
public:
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;
};

/// Creates attributes that are sums. Other objects can add their attributes to them.
class CommonAccumulateExpressSourceBranch : public AffixSourceBranch {
    ZORVAN_CLASS(CommonAccumulateExpressSourceBranch, AffixSourceBranch)
public:
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;

private:
    float initial = 0;
};

} // namespace Zorvan::Game
