/*
 * Turns the body root of a role to the rotation of its aim on Play, and to no rotation at all on
 * Stop. Both look up the role anew and leave the body alone if there is none. The aim is read
 * once, so the body doesn't follow its later moves.
 */
#include "game/spells/RotateModelToAim.h"

#include "engine/core/Describe.h"
#include "engine/render/Renderer.h"
#include "game/roles/CommonRole.h"
#include "game/spells/ServedRole.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(RotateModelToAimSourceBranch);

void RotateModelToAimLeaf::Play(FProbe* probe) {
    TaskSpellLeaf::Play(probe);
    const auto* role = GetServedRole<CommonRoleBranch>(*this);
    const FRoleSlotData* slots = role ? &role->_slots : nullptr;
    if (!slots || !slots->bodyRoot || !slots->_aimSkill) return;
    slots->bodyRoot->SetRotation(slots->_aimSkill->GetRotation());
    // A local turn of the picture's own would otherwise add to that of its parent.
    if (Renderer* picture = role->GetBodyModel()->GetPrimitive()) picture->GetNode().SetLocalRotation(Quat(1, 0, 0, 0));
}

void RotateModelToAimLeaf::Stop(FProbe* probe) {
    TaskSpellLeaf::Stop(probe);
    const auto* role = GetServedRole<CommonRoleBranch>(*this);
    if (Node* bodyRoot = role ? role->_slots.bodyRoot.Get() : nullptr) bodyRoot->SetRotation(Quat(1, 0, 0, 0));
}

SpellLeaf* RotateModelToAimSourceBranch::CreateSpell(SkillLeaf* asking, FProbe*) {
    return asking->NewLeaf<RotateModelToAimLeaf>();
}

} // namespace Zorvan::Game
