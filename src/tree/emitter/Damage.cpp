/*
 * Registers the damage types and, on Edit, gives the concrete branch its builder.
 */
#include "tree/emitter/Damage.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(DamageBuilderBranch, DamageBuilderConcreteBranch);
ZORVAN_FIELDS(FDamageDefineBase, attackValue);
ZORVAN_FIELDS(FDamageDefine, attack);

void DamageBuilderConcreteBranch::Edit() {
    DamageBuilderBranch::Edit();
    // GetLeaf casts the builder to DamageBuilderLeaf unchecked, so a leaf of that type must be
    // enrolled here.
    EnrolAttributeBuilder(NewLeaf<DamageBuilderLeaf>());
}

} // namespace Zorvan::Game
