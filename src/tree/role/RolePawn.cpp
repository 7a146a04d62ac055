/*
 * Connects a role pawn to the role branch set in its field and copies the pawn when it is spawned
 * as a template.
 */
#include "tree/role/RolePawn.h"

#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(RolePawn) { type.Field("role", &RolePawn::role); }

ZORVAN_DESCRIBE(RoleModelBranch) {}
ZORVAN_DESCRIBE(RoleModelLeaf) {}

void RolePawn::OnConstruction() {
    SpawnableChunk::OnConstruction();
    // There is no fallback search: a null role leaves the root null and no back link is made.
    roleRootBranch = role;
    if (roleRootBranch) roleRootBranch->SetRolePawn(this);
}

RolePawn* RolePawn::SpawnBegin(const FTransform& transform, Node* attachSlot, FProbe*) {
    return SpawnCopy(*this, transform, attachSlot);
}

SkillModelBranch* RolePawn::GetModelBranch() const { return skillModelRootBranch; }
void RolePawn::SetModelBranch(SkillModelBranch* value) { skillModelRootBranch = value; }

} // namespace Zorvan::Game
