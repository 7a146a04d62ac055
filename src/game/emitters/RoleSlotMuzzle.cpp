/*
 * Resolves the body part named in a muzzle's settings to a node, for shots that begin there or aim
 * at it.
 */
#include "game/emitters/RoleSlotMuzzle.h"

#include "engine/core/Describe.h"
#include "game/roles/CommonRole.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FRoleSlotMuzzleData, slot);
ZORVAN_DESCRIBE(RoleSlotMuzzleSourceBranch) { DescribeSlot(type, "muzzle"); }

Node& GetRoleNode(const CommonRoleBranch& role, const FRoleSlotMuzzleData& data) {
    Node* slot = role.GetSlotNode(data.slot.Get());
    return slot ? *slot : role.GetNode();
}

Node* RoleSlotMuzzleLeaf::GetSlot(float, float, FProbe* probe) {
    // The muzzle's own branch has priority. The probe's is tried only if the first has no slot
    // finder, not if its slot is null.
    for (const Branch* branch : {GetBranch(), probe ? probe->GetBranch() : nullptr})
        if (const auto* finder = branch ? Cast<IRoleSlotFinder>(branch->GetRootLeaf()) : nullptr)
            return finder->GetSlotNode(muzzleData.slot.Get());
    return nullptr;
}

} // namespace Zorvan::Game
