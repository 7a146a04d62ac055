#include "tree/emitter/Attacker.h"

#include "engine/core/Describe.h"
#include "tree/base/Lists.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(FDamage) {}
ZORVAN_DESCRIBE(DamageBuilderLeaf) {}
ZORVAN_DESCRIBE(DamageBuilderBranch) {}
ZORVAN_DESCRIBE(DamageBuilderConcreteBranch) {}
ZORVAN_DESCRIBE(AttackerLeaf) {}
ZORVAN_DESCRIBE(AttackerBranch) {}
ZORVAN_DESCRIBE(AttackerConcreteBranch) {}
ZORVAN_DESCRIBE(FDamageDefineBase) { type.Field("attackValue", &FDamageDefineBase::attackValue); }
ZORVAN_DESCRIBE(FDamageDefine) { type.Field("attack", &FDamageDefine::attack); }
ZORVAN_DESCRIBE(AttackerSourceBranch) { type.Field("damageDefineBase", &AttackerSourceBranch::damageDefineBase); }

void DamageBuilderConcreteBranch::Edit() {
    DamageBuilderBranch::Edit();
    EnrolAttributeBuilder(New<DamageBuilderLeaf>());
}

void AttackerLeaf::BuildDamage(FProbe* probe) {
    for (std::size_t i = 0; i < damageBuilderList.size(); ++i) damageBuilderList[i]->Build(probe);
}

void AttackerLeaf::RemoveDamageBuilder(DamageBuilderLeaf* builder) { RemoveFirst(damageBuilderList, builder); }

SpellLeaf* AttackerSourceBranch::CreateSpell(SkillLeaf* asking, FProbe*) {
    auto* leaf = NewFor<AttackerLeaf>(asking);
    leaf->Construct();
    return leaf;
}

} // namespace Zorvan::Game
