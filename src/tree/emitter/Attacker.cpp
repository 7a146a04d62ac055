/*
 * Passes a hit's probe through the damage builders in the order they were added, and creates
 * attackers for the leaves that ask for one.
 */
#include "tree/emitter/Attacker.h"

#include "engine/core/Describe.h"
#include "tree/base/Lists.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(AttackerBranch, AttackerConcreteBranch);
ZORVAN_FIELDS(AttackerSourceBranch, damageDefineBase);

void AttackerLeaf::BuildDamage(FProbe* probe) {
    // Access by index stays valid if a builder adds another one during Build, and the new one
    // still runs in this pass.
    for (std::size_t i = 0; i < damageBuilderList.size(); ++i) damageBuilderList[i]->Build(probe);
}

void AttackerLeaf::RemoveDamageBuilder(DamageBuilderLeaf* builder) { RemoveFirst(damageBuilderList, builder); }

SpellLeaf* AttackerSourceBranch::CreateSpell(SkillLeaf* asking, FProbe*) {
    auto* leaf = NewFor<AttackerLeaf>(asking);
    leaf->Construct();
    return leaf;
}

} // namespace Zorvan::Game
