#pragma once

#include "tree/emitter/Damage.h"
#include "tree/emitter/SkillEmitter.h"

namespace Zorvan::Game {

/// Turns a hit into damage. Subclasses create a damage record, let the damage builders change it one after another, and
/// give it to the target.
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

/// A component with an AttackerLeaf, which turns hits into damage.
class AttackerBranch : public SkillEmitterBranch {
    ZORVAN_CLASS(AttackerBranch, SkillEmitterBranch)
public:
    AttackerLeaf* GetLeaf() const { return LeafAs<AttackerLeaf>(); }
};
/// An AttackerBranch that creates its own AttackerLeaf.
class AttackerConcreteBranch : public Concrete<AttackerBranch, AttackerLeaf> {
    ZORVAN_CLASS(AttackerConcreteBranch, Concrete<AttackerBranch, AttackerLeaf>)
};

/// Creates AttackerLeaf objects, which turn hits into damage. Holds the settings of this damage.
class AttackerSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(AttackerSourceBranch, SpellSourceBranch)
public:
    /// The damage settings. A subclass with a record of its own stores that record here in DataLoaded.
    FDamageDefineBase* damageDefineBase = New<FDamageDefineBase>();

    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
};

} // namespace Zorvan::Game
