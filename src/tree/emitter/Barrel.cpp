#include "tree/emitter/Barrel.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(BarrelBranch, ammoClass);
ZORVAN_REGISTER(BarrelConcreteBranch);

void BarrelBranch::Construct() {
    SkillEmitterBranch::Construct();
    if (GetLeaf() && ammoClass) SetAmmoClass(ammoClass);
}

RoleBranch* RoleOf(const FProbe& probe) {
    auto* branch = Cast<SkillBranch>(probe.GetObject());
    return branch ? branch->GetRoleObject() : nullptr;
}

} // namespace Zorvan::Game
