#pragma once

#include "tree/stat/Attribute.h"
#include "tree/stat/AttributeBuilder.h"

namespace Zorvan::Game {

/// One amount of damage on its way down a call.
class FDamage : public FFloatProbeContext {
    ZORVAN_CLASS(FDamage, FFloatProbeContext)
};

/// Adds its share to a damage record.
class DamageBuilderLeaf : public AttributeBuilderLeaf {
    ZORVAN_CLASS(DamageBuilderLeaf, AttributeBuilderLeaf)
};

/// A damage builder on an object.
class DamageBuilderBranch : public AttributeBuilderBranch {
    ZORVAN_CLASS(DamageBuilderBranch, AttributeBuilderBranch)
public:
    DamageBuilderLeaf* GetLeaf() const { return static_cast<DamageBuilderLeaf*>(GetAttributeBuilder()); }
};
/// A damage builder on an object, with a plain leaf of its own.
class DamageBuilderConcreteBranch : public DamageBuilderBranch {
    ZORVAN_CLASS(DamageBuilderConcreteBranch, DamageBuilderBranch)
public:
    void Edit() override;
};

/// Holds what a source says about the damage of an attack.
class FDamageDefineBase : public PlainObject {
    ZORVAN_CLASS(FDamageDefineBase, PlainObject)
public:
    float attackValue = 0;
};
/// The record of the damage that content writes.
class FDamageDefine : public FDamageDefineBase {
    ZORVAN_CLASS(FDamageDefine, FDamageDefineBase)

private:
    float attack = 0;
};

} // namespace Zorvan::Game
