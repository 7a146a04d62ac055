/*
 * Finds a probe's role through its object, with null for objects that are no SkillBranch.
 */
#include "tree/emitter/EntityEmitter.h"

namespace Zorvan::Game {

RoleBranch* RoleOf(const FProbe& probe) {
    auto* branch = Cast<SkillBranch>(probe.GetObject());
    return branch ? branch->GetRoleObject() : nullptr;
}

} // namespace Zorvan::Game
