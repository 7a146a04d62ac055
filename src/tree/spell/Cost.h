#pragma once

#include "tree/spell/SpellCondition.h"

namespace Zorvan::Game {

/// The price of an action. CanUse returns whether the owner can pay, and Cost takes the price. Subclasses override
/// both.
class CostLeaf : public SpellConditionLeaf {
    ZORVAN_CLASS(CostLeaf, SpellConditionLeaf)
public:
    void Play(FProbe* probe) override;
    bool CanUse(FProbe* probe = nullptr) override { return false; }
    virtual void Cost(FProbe* probe) {}
};

/// A component that holds the price of an action.
class CostBranch : public SpellConditionBranch {
    ZORVAN_CLASS(CostBranch, SpellConditionBranch)
public:
    CostLeaf* GetLeaf() const { return LeafAs<CostLeaf>(); }
};
/// A CostBranch that creates its own CostLeaf.
class CostConcreteBranch : public Concrete<CostBranch, CostLeaf> {
    ZORVAN_CLASS(CostConcreteBranch, Concrete<CostBranch, CostLeaf>)
};

} // namespace Zorvan::Game
