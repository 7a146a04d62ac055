/*
 * Connects the root branch of a role with its leaf and its pawn. The branch forwards lifecycle
 * calls and frame updates to the enrolled leaf, if there is one, and the leaf finds the pawn
 * through its branch. StartPlay calls the leaf's Start, which by default goes on to the leaf's own
 * Started and not to the branch's.
 */
#include "tree/pawn/Role.h"

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "tree/pawn/RolePawn.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(RoleBranch, RoleConcreteBranch, RoleStateBranch, RoleSourceBranch, RoleMovement, RoleModelBranch);

RoleBranch* RoleLeaf::GetRoleBranch() const { return Cast<RoleBranch>(GetObject()); }

RolePawn* RoleLeaf::GetPawn() const {
    RoleBranch* branch = GetRoleBranch();
    // Null if the leaf belongs to no RoleBranch, or until SetRolePawn has given the branch a pawn.
    return branch ? branch->GetRolePawn() : nullptr;
}

void RoleBranch::Init(FProbe* probe) {
    SkillRootBranch::Init(probe);
    if (rolePointer) rolePointer->Init(probe);
}

void RoleBranch::OnFrame() {
    if (pawnChunk && pawnChunk->IsClass()) [[unlikely]] {
        Log::Error(GetNode().GetPath(), ": a role cannot be placed like a thing; a director or a summoner spawns it");
        // Returns before the leaf is updated, so a role whose pawn is still a class does not act.
        return GetNode().SetActive(false);
    }
    // A frame update carries no probe, so Update of a role leaf must accept null.
    if (rolePointer) rolePointer->Update(GetDeltaTime(), nullptr);
}

Chunk* RoleBranch::GetOwner() const { return pawnChunk; }
RolePawn* RoleBranch::GetRolePawn() const { return pawnChunk; }
void RoleBranch::SetRolePawn(RolePawn* value) { pawnChunk = value; }
DescriptorLeaf* RoleBranch::GetDescriptor(FProbe* probe) {
    return rolePointer ? rolePointer->GetDescriptor(probe) : nullptr;
}

void RoleBranch::Spawned(FProbe* probe) {
    if (rolePointer) rolePointer->Spawned(probe);
}
void RoleBranch::StartPlay(FProbe* probe) {
    if (rolePointer) rolePointer->Start(probe);
}
void RoleBranch::Started(FProbe* probe) {
    if (rolePointer) rolePointer->Started(probe);
}
void RoleBranch::Finish(FProbe* probe) {
    if (rolePointer) rolePointer->Finish(probe);
}
void RoleBranch::Finished(FProbe* probe) {
    if (rolePointer) rolePointer->Finished(probe);
}

} // namespace Zorvan::Game
