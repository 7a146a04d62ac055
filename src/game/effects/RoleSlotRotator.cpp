/*
 * Starts a rotation on one slot of the body that owns the skill. The owner's root leaf looks up
 * the slot's node, and the affector must get this node before it plays. If any link is missing,
 * nothing happens.
 */
#include "game/effects/RoleSlotRotator.h"

#include "engine/core/Describe.h"
#include "game/roles/RoleSlot.h"
#include "tree/spell/RotateAffector.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(RoleSoltRotatorSourceBranch) { ZORVAN_REQUIRED(slot, rotator); }

void RoleSoltRotatorSourceBranch::Attach(SkillLeaf* leaf, FProbe* probe) {
    Branch* owner = leaf ? leaf->GetBranch() : nullptr;
    const auto* finder = owner ? Cast<IRoleSlotFinder>(owner->GetRootLeaf()) : nullptr;
    Node* node = finder ? finder->GetSlotNode(slot.Get()) : nullptr;
    auto* affector = node && rotator ? rotator->GetSpell<RotateAffectorLeaf>(leaf, probe) : nullptr;
    if (!affector) return;
    affector->nodePtr = node;
    affector->Play(probe);
}

} // namespace Zorvan::Game
