#include "tree/emitter/Barrel.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(FBarrelProbeContext) {}
ZORVAN_DESCRIBE(BarrelLeaf) {}
ZORVAN_DESCRIBE(BarrelBranch) { type.Field("ammoClass", &BarrelBranch::ammoClass); }
ZORVAN_DESCRIBE(BarrelConcreteBranch) {}

RoleBranch* RoleOf(const FProbe& probe) {
    auto* branch = Cast<SkillBranch>(probe.GetObject());
    return branch ? branch->GetRoleObject() : nullptr;
}

} // namespace Zorvan::Game
