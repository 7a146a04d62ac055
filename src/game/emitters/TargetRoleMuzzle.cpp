/*
 * Derives the start and direction of shots from the probe. The source branch copies its two
 * records into a leaf in Equip, and GetTransform reads them there.
 */
#include "game/emitters/TargetRoleMuzzle.h"

#include "engine/core/Describe.h"
#include "framework/basics/TransformExtention.h"
#include "game/ammo/CommonBullet.h"
#include "game/roles/BattleRole.h"
#include "tree/emitter/Barrel.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FTargetRoleMuzzleData, rotateToNormal);
ZORVAN_FIELDS(TargetRoleMuzzleSourceBranch, muzzle, _targetRole);

FTransform TargetRoleMuzzleLeaf::GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width,
                                              FProbe* probe) {
    if (!probe) return MuzzleLeaf::GetTransform(pivot, attachSlot, band, width, probe);
    const auto* hit = probe->Get<FAmmoTargetProbeContext>();
    // A hit context alone decides which bullet counts; the probe's own object is tried only if
    // there is no such context.
    const CommonBulletBranch* bullet = hit ? hit->GetBullet() : Cast<CommonBulletBranch>(probe->GetObject());
    FTransform place;
    if (hit && hit->GetTargetRole())
        place = FTransform(GetRoleNode(*hit->GetTargetRole(), muzzleData));
    else if (bullet)
        place = FTransform(bullet->GetNode());

    const FProbe* creator = targetData.rotateToNormal && bullet ? bullet->GetCreator() : nullptr;
    // The vector runs from the start to the creator: with the creator at (0, 0) and the start at
    // (3, 0) it is (-3, 0), so the shots fly back to the left. Without a creator the node's
    // rotation stays.
    if (creator && creator->GetObject())
        place.rotation = TransformExtention::Rotation2D(creator->GetObject()->GetNode().GetPosition() - place.position);
    return place;
}

void TargetRoleMuzzleSourceBranch::Equip(TargetRoleMuzzleLeaf& leaf) {
    leaf.targetData = muzzle;
    leaf.muzzleData = _targetRole;
}

} // namespace Zorvan::Game
