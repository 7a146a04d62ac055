/*
 * Links a spawned role pawn with its role branch, taking the content field first and otherwise
 * searching the node, and makes new copies from a template.
 */
#include "tree/pawn/RolePawn.h"

#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(RolePawn, role);

void RolePawn::OnConstruction() {
    SpawnableChunk::OnConstruction();
    roleRootBranch = role ? role.Get() : GetNode().GetBelow<RoleBranch>();
    if (roleRootBranch) roleRootBranch->SetRolePawn(this);
}

RolePawn* RolePawn::SpawnBegin(const FTransform& transform, Node* attachSlot, FProbe*) {
    return SpawnCopy(*this, transform, attachSlot);
}

} // namespace Zorvan::Game
