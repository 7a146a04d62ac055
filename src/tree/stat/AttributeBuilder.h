#pragma once

#include "tree/spell/Affix.h"

namespace Zorvan::Game {

/// Changes the data in the probe that is passed to Build. Damage builders, for example, change the damage.
class AttributeBuilderLeaf : public AffixLeaf {
    ZORVAN_CLASS(AttributeBuilderLeaf, AffixLeaf)
public:
    virtual void Build(FProbe* probe) {}
};

/// A component that holds an AttributeBuilderLeaf. The code that uses the component calls Build on the leaf. The leaf
/// is not attached as an affix.
class AttributeBuilderBranch : public AffixBranch {
    ZORVAN_CLASS(AttributeBuilderBranch, AffixBranch)
public:
    AttributeBuilderLeaf* GetAttributeBuilder() const { return attributeBuilderPointer; }
    void EnrolAttributeBuilder(AttributeBuilderLeaf* leaf) { attributeBuilderPointer = leaf; }

private:
    AttributeBuilderLeaf* attributeBuilderPointer = nullptr;
};
/// An AttributeBuilderBranch that creates its own AttributeBuilderLeaf.
class AttributeBuilderConcreteBranch : public AttributeBuilderBranch {
    ZORVAN_CLASS(AttributeBuilderConcreteBranch, AttributeBuilderBranch)
public:
    void Edit() override;
};

} // namespace Zorvan::Game
