#pragma once

#include "tree/item/ItemRoute.h"
#include "tree/spell/SkillBuilder.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

// The framework's own affixes, and the builders that put affixes and attributes into a target.

class EngineAffixSourceBranch : public AffixSourceBranch {
    ZORVAN_CLASS(EngineAffixSourceBranch, AffixSourceBranch)
};

/// Two numbers that subclasses of the game read when they make their attribute.
class FloatAttributeSourceAsset : public AffixSourceAsset {
    ZORVAN_CLASS(FloatAttributeSourceAsset, AffixSourceAsset)
public:
    float GetValue() const { return value; }

private:
    float value = 0, valueHigh = 0;
};
class FloatAttributeSourceBranch : public AffixSourceBranch {
    ZORVAN_CLASS(FloatAttributeSourceBranch, AffixSourceBranch)

private:
    float value = 0, valueHigh = 0;
};

/// A sum into which others push their attributes.
class CommonAccumulateExpressLeaf : public AccumulateExpressLeaf, public IAttachmentPort {
    ZORVAN_CLASS(CommonAccumulateExpressLeaf, AccumulateExpressLeaf)
public:
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;
};
class CommonAccumulateExpressSourceBranch : public AffixSourceBranch {
    ZORVAN_CLASS(CommonAccumulateExpressSourceBranch, AffixSourceBranch)
public:
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;

private:
    float initial = 0;
};

/// The base of builders that give a new object affixes.
class AffixBuilderLeaf : public SkillBuilderLeaf {
    ZORVAN_CLASS(AffixBuilderLeaf, SkillBuilderLeaf)
};
class AffixBuilderBranch : public SkillBuilderBranch {
    ZORVAN_CLASS(AffixBuilderBranch, SkillBuilderBranch)
public:
    AffixBuilderLeaf* GetLeaf() const { return Cast<AffixBuilderLeaf>(SkillBuilderBranch::GetLeaf()); }
};
class AffixBuilderConcreteBranch : public Concrete<AffixBuilderBranch, AffixBuilderLeaf> {
    ZORVAN_CLASS(AffixBuilderConcreteBranch, Concrete<AffixBuilderBranch, AffixBuilderLeaf>)
};

/// Writes into the probe that it is given.
class AttributeBuilderLeaf : public AffixLeaf {
    ZORVAN_CLASS(AttributeBuilderLeaf, AffixLeaf)
public:
    virtual void Build(FProbe* probe) {}
};
/// Its leaf is driven through Build by the owner and is not attached as an affix.
class AttributeBuilderBranch : public AffixBranch {
    ZORVAN_CLASS(AttributeBuilderBranch, AffixBranch)
public:
    AttributeBuilderLeaf* GetAttributeBuilder() const { return attributeBuilderPointer; }
    void EnrolAttributeBuilder(AttributeBuilderLeaf* leaf) { attributeBuilderPointer = leaf; }

private:
    AttributeBuilderLeaf* attributeBuilderPointer = nullptr;
};
class AttributeBuilderConcreteBranch : public AttributeBuilderBranch {
    ZORVAN_CLASS(AttributeBuilderConcreteBranch, AttributeBuilderBranch)
public:
    void Edit() override;
};

} // namespace Zorvan::Game
