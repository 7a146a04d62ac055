#pragma once

#include "tree/spell/SpellCondition.h"

namespace Zorvan::Game {

/// A price. A subclass says whether the owner can pay, and takes it.
class CostLeaf : public SpellConditionLeaf {
    ZORVAN_CLASS(CostLeaf, SpellConditionLeaf)
public:
    void Play(FProbe* probe) override;
    bool CanUse(FProbe* probe = nullptr) override { return false; }
    virtual void Cost(FProbe* probe) {}
};

/// A price on an object.
class CostBranch : public SpellConditionBranch {
    ZORVAN_CLASS(CostBranch, SpellConditionBranch)
public:
    CostLeaf* GetLeaf() const { return LeafAs<CostLeaf>(); }
};
/// A price on an object, with a plain leaf of its own.
class CostConcreteBranch : public Concrete<CostBranch, CostLeaf> {
    ZORVAN_CLASS(CostConcreteBranch, Concrete<CostBranch, CostLeaf>)
};

} // namespace Zorvan::Game
