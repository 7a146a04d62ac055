#pragma once

#include "tree/spell/Affix.h"

namespace Zorvan::Game {

/// Writes into the probe that it is given, as the builders of damage do.
class AttributeBuilderLeaf : public AffixLeaf {
    ZORVAN_CLASS(AttributeBuilderLeaf, AffixLeaf)
public:
    virtual void Build(FProbe* probe) {}
};

/// A branch whose leaf is driven through Build by the owner and is not attached as an affix.
class AttributeBuilderBranch : public AffixBranch {
    ZORVAN_CLASS(AttributeBuilderBranch, AffixBranch)
public:
    AttributeBuilderLeaf* GetAttributeBuilder() const { return attributeBuilderPointer; }
    void EnrolAttributeBuilder(AttributeBuilderLeaf* leaf) { attributeBuilderPointer = leaf; }

private:
    AttributeBuilderLeaf* attributeBuilderPointer = nullptr;
};
/// An attribute builder on an object, with a plain leaf of its own.
class AttributeBuilderConcreteBranch : public AttributeBuilderBranch {
    ZORVAN_CLASS(AttributeBuilderConcreteBranch, AttributeBuilderBranch)
public:
    void Edit() override;
};

} // namespace Zorvan::Game
