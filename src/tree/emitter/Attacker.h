#pragma once

#include "tree/emitter/SkillEmitter.h"
#include "tree/stat/AffixBuilder.h"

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

/// Turns a hit into damage: every damage builder that was added works on the record in turn. Subclasses prepare the
/// record and give it to the target.
class AttackerLeaf : public SkillEmitterLeaf {
    ZORVAN_CLASS(AttackerLeaf, SkillEmitterLeaf)
public:
    virtual void BuildDamage(FProbe* probe);
    std::vector<DamageBuilderLeaf*>& GetDamageBuilders() { return damageBuilderList; }
    void AddDamageBuilder(DamageBuilderLeaf* builder) { damageBuilderList.push_back(builder); }
    void RemoveDamageBuilder(DamageBuilderLeaf* builder);

private:
    std::vector<DamageBuilderLeaf*> damageBuilderList;
};

class AttackerBranch : public SkillEmitterBranch {
    ZORVAN_CLASS(AttackerBranch, SkillEmitterBranch)
public:
    AttackerLeaf* GetLeaf() const { return LeafAs<AttackerLeaf>(); }
};
class AttackerConcreteBranch : public Concrete<AttackerBranch, AttackerLeaf> {
    ZORVAN_CLASS(AttackerConcreteBranch, Concrete<AttackerBranch, AttackerLeaf>)
};

class FDamageDefineBase : public PlainObject {
    ZORVAN_CLASS(FDamageDefineBase, PlainObject)
public:
    float GetAttackDefine() const { return attackValue; }
    void SetAttackDefine(float value) { attackValue = value; }

private:
    float attackValue = 0;
};
class FDamageDefine : public FDamageDefineBase {
    ZORVAN_CLASS(FDamageDefine, FDamageDefineBase)
private:
    float attack = 0;
};

class AttackerSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(AttackerSourceBranch, SpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    FDamageDefineBase* GetDamageDefine() const { return damageDefineBase; }

private:
    FDamageDefineBase* damageDefineBase = New<FDamageDefineBase>();
};

} // namespace Zorvan::Game
