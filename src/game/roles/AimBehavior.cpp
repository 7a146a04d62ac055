/*
 * Turns the aim direction into the rotation of a slot node, after the base behaviour's own update.
 */
#include "game/roles/AimBehavior.h"

#include "framework/basics/TransformExtention.h"
#include "game/roles/CommonRole.h"

namespace Zorvan::Game {

void AimBehaviorLeaf::Update(float deltaTime, FProbe* probe) {
    RoleBehaviorLeaf::Update(deltaTime, probe);
    // A role without this node still updates, but nothing is rotated.
    if (Node* slot = GetCommonRole()->slotsData->_aimSkill) slot->SetRotation(GetMirrorRotation(aimDirectionVector));
}

Quat AimBehaviorLeaf::GetMirrorRotation(Vec2 direction) const {
    return TransformExtention::MirrorRotation2D(direction, GetCommonRole()->GetBodyModel()->IsFlipbookMirrored());
}

} // namespace Zorvan::Game
