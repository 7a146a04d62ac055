/*
 * Finds out what a branch belongs to by asking upwards: the root branch supplies the chunk and the
 * role, and the role supplies the pawn. Each step yields null if the one above it is missing.
 */
#include "tree/base/SkillBranch.h"

#include "engine/core/Describe.h"
#include "engine/scene/Time.h"
#include "tree/base/ClassPool.h"
#include "tree/base/SkillLeaf.h"
#include "tree/pawn/Role.h"
#include "tree/pool/Ability.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(SkillBranch, SkillRootBranch, SkillSourceBranch);

void SkillBranch::SetSkillRootObject(SkillRootBranch* value) { skillRootPointer = value; }

Chunk* SkillBranch::GetOwner() const {
    const SkillRootBranch* root = GetSkillRootObject();
    // A root branch returns itself as its root, so without this check the call would repeat
    // without end.
    return root && root != this ? root->GetOwner() : nullptr;
}

RoleBranch* SkillBranch::GetRoleObject() const {
    const SkillRootBranch* root = GetSkillRootObject();
    return root && root != this ? root->GetRoleObject() : nullptr;
}

RolePawn* SkillBranch::GetRolePawn() const {
    const RoleBranch* role = GetRoleObject();
    // Guards against the same endless call when this branch is itself the role.
    return role && static_cast<const SkillBranch*>(role) != this ? role->GetRolePawn() : nullptr;
}

float SkillBranch::GetDeltaTime() const { return Time::GetDelta(); }
Ability* SkillBranch::GetAbility() const { return Cast<Ability>(GetOwner()); }
SkillLeaf* SkillBranch::GetLeaf() const { return Cast<SkillLeaf>(GetRootLeaf()); }

void SkillSourceBranch::LoadData() {
    ClassPoolLeaf::DoOnce(*this, [this] { DataLoaded(); });
}

} // namespace Zorvan::Game
