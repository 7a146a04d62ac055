#pragma once

#include "tree/item/ItemRoute.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

/// A sum into which others push their attributes.
class CommonAccumulateExpressLeaf : public AccumulateExpressLeaf, public IAttachmentPort {
    ZORVAN_CLASS(CommonAccumulateExpressLeaf, AccumulateExpressLeaf)
public:
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;
};

/// Makes sums into which others push their attributes.
class CommonAccumulateExpressSourceBranch : public AffixSourceBranch {
    ZORVAN_CLASS(CommonAccumulateExpressSourceBranch, AffixSourceBranch)
public:
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;

private:
    float initial = 0;
};

} // namespace Zorvan::Game
