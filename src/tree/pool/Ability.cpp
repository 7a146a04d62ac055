/*
 * Both accessors forward to the skill root, so no role is stored here: without a root, reading
 * gives null and writing does nothing.
 */
#include "tree/pool/Ability.h"

#include "engine/core/Describe.h"
#include "tree/base/SkillBranch.h"
#include "tree/model/SkillModel.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(Ability);

RoleBranch* Ability::GetRoleObject() const {
    const SkillRootBranch* root = GetSkillRootBranch();
    return root ? root->GetRoleObject() : nullptr;
}

void Ability::SetRoleObject(RoleBranch* value) {
    if (SkillRootBranch* root = GetSkillRootBranch()) root->SetRoleObject(value);
}

} // namespace Zorvan::Game
