/*
 * Points a shot from its own object toward the enemy that FindNearestEnemy returns for the role
 * just hit. If the probe leads to no FAmmoTargetProbeContext, or no enemy is found, the shot gets
 * a random rotation.
 */
#include "game/emitters/FaceNearTargetMuzzle.h"

#include "engine/core/Describe.h"
#include "framework/basics/TransformExtention.h"
#include "game/ammo/AmmoTarget.h"
#include "game/emitters/OtherEnemies.h"
#include "game/spells/RandomRotate.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(FaceNearTargetMuzzleSourceBranch) { DescribeSlot(type, "muzzle"); }

Quat FaceNearTargetMuzzleLeaf::CalculateRotation(const FTransform&, Node*, Vec3, float, float, FProbe* probe) {
    const auto* hit = FindProbe<FAmmoTargetProbeContext>(probe);
    const Node& own = GetObject()->GetNode();
    const EnemyBranch* next = hit ? FindNearestEnemy(own, hit->GetTargetRole()) : nullptr;
    if (!next) return RandomRotateSpellLeaf::RandRotation();
    return TransformExtention::Rotation2D(GetRolePosition(*next) - own.GetPosition());
}

} // namespace Zorvan::Game
