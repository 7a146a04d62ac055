#pragma once

#include "tree/stat/Attribute.h"
#include "tree/stat/AttributeBuilder.h"

namespace Zorvan::Game {

/// A probe that carries an amount of damage.
class FDamage : public FFloatProbeContext {
    ZORVAN_CLASS(FDamage, FFloatProbeContext)
};

/// Adds its own part to a damage record, for example a bonus.
class DamageBuilderLeaf : public AttributeBuilderLeaf {
    ZORVAN_CLASS(DamageBuilderLeaf, AttributeBuilderLeaf)
};

/// A component that holds a damage builder.
class DamageBuilderBranch : public AttributeBuilderBranch {
    ZORVAN_CLASS(DamageBuilderBranch, AttributeBuilderBranch)
public:
    DamageBuilderLeaf* GetLeaf() const { return static_cast<DamageBuilderLeaf*>(GetAttributeBuilder()); }
};
/// A DamageBuilderBranch that creates its own leaf.
class DamageBuilderConcreteBranch : public DamageBuilderBranch {
    ZORVAN_CLASS(DamageBuilderConcreteBranch, DamageBuilderBranch)
public:
    void Edit() override;
};

/// The damage settings of an attack.
class FDamageDefineBase : public PlainObject {
    ZORVAN_CLASS(FDamageDefineBase, PlainObject)
public:
    float attackValue = 0;
};
/// The damage settings of an attack, as content files write them.
class FDamageDefine : public FDamageDefineBase {
    ZORVAN_CLASS(FDamageDefine, FDamageDefineBase)

private:
    float attack = 0;
};

} // namespace Zorvan::Game
