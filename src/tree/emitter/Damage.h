#pragma once

#include "tree/stat/AffixBuilder.h"
#include "tree/stat/Attribute.h"

namespace Zorvan::Game {

/// One amount of damage on its way down a call.
class FDamage : public FFloatProbeContext {
    ZORVAN_CLASS(FDamage, FFloatProbeContext)
};

/// Adds its share to a damage record.
class DamageBuilderLeaf : public AttributeBuilderLeaf {
    ZORVAN_CLASS(DamageBuilderLeaf, AttributeBuilderLeaf)
};
class DamageBuilderBranch : public AttributeBuilderBranch {
    ZORVAN_CLASS(DamageBuilderBranch, AttributeBuilderBranch)
public:
    DamageBuilderLeaf* GetLeaf() const { return static_cast<DamageBuilderLeaf*>(GetAttributeBuilder()); }
};
class DamageBuilderConcreteBranch : public DamageBuilderBranch {
    ZORVAN_CLASS(DamageBuilderConcreteBranch, DamageBuilderBranch)
public:
    void Edit() override;
};

/// What content says about the damage of an attack.
class FDamageDefineBase : public PlainObject {
    ZORVAN_CLASS(FDamageDefineBase, PlainObject)
public:
    float attackValue = 0;
};
class FDamageDefine : public FDamageDefineBase {
    ZORVAN_CLASS(FDamageDefine, FDamageDefineBase)

private:
    float attack = 0;
};

} // namespace Zorvan::Game
