#pragma once

#include "tree/emitter/Damage.h"
#include "tree/emitter/SkillEmitter.h"

namespace Zorvan::Game {

/// Turns a hit into damage: every damage builder that was added works on the record in turn. Subclasses prepare the
/// record and give it to the target.
class AttackerLeaf : public SkillEmitterLeaf {
    ZORVAN_CLASS(AttackerLeaf, SkillEmitterLeaf)
public:
    virtual void BuildDamage(FProbe* probe);
    const std::vector<DamageBuilderLeaf*>& GetDamageBuilders() const { return damageBuilderList; }
    void AddDamageBuilder(DamageBuilderLeaf* builder) { damageBuilderList.push_back(builder); }
    void RemoveDamageBuilder(DamageBuilderLeaf* builder);

private:
    std::vector<DamageBuilderLeaf*> damageBuilderList;
};

/// An attacker on an object.
class AttackerBranch : public SkillEmitterBranch {
    ZORVAN_CLASS(AttackerBranch, SkillEmitterBranch)
public:
    AttackerLeaf* GetLeaf() const { return LeafAs<AttackerLeaf>(); }
};
/// An attacker on an object, with a plain leaf of its own.
class AttackerConcreteBranch : public Concrete<AttackerBranch, AttackerLeaf> {
    ZORVAN_CLASS(AttackerConcreteBranch, Concrete<AttackerBranch, AttackerLeaf>)
};

/// Makes attackers, and holds what content says about their damage.
class AttackerSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(AttackerSourceBranch, SpellSourceBranch)
public:
    /// The record of the damage. Sources with a record of their own put it here when their data is loaded.
    FDamageDefineBase* damageDefineBase = New<FDamageDefineBase>();

    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
};

} // namespace Zorvan::Game
