/*
 * Steers a bullet after a hit by changing the rotation of its node alone, and reads from an
 * attribute how often it may penetrate.
 */
#include "game/ammo/BulletBounceBehavior.h"

#include <cmath>

#include "framework/basics/TransformExtention.h"
#include "game/ammo/CommonBullet.h"
#include "game/emitters/OtherEnemies.h"
#include "game/emitters/RoleSlotMuzzle.h"

namespace Zorvan::Game {

void BulletBounceBehaviorLeaf::Penetrated(FProbe* probe) {
    const auto* hit = FindProbe<FAmmoTargetProbeContext>(probe);
    if (!hit) return;
    Node& node = GetObject()->GetNode();
    // The role just hit is handed over as the one to leave out; it would otherwise tend to be the
    // nearest.
    const EnemyBranch* next = FindNearestEnemy(node, hit->GetTargetRole());
    if (!next) return;
    const Vec3 aim = GetRoleNode(*next, {roleSlotAsset}).GetPosition();
    node.SetRotation(TransformExtention::Rotation2D(aim - node.GetPosition()));
}

int BulletBounceBehaviorLeaf::GetPenetrateCount() const {
    // Rounds down, so 2.9 gives 2; a missing attribute gives 0.
    return penetrateCountAttributePtr ? static_cast<int>(std::floor(penetrateCountAttributePtr->GetValue())) : 0;
}

CommonBulletBranch* BulletBounceBehaviorLeaf::GetBulletObject() const { return Cast<CommonBulletBranch>(GetObject()); }

CommonBulletLeaf* BulletBounceBehaviorLeaf::GetBullet() const {
    return GetBulletObject() ? GetBulletObject()->GetLeaf() : nullptr;
}

} // namespace Zorvan::Game
