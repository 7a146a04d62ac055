/*
 * Tracks the enemies whose bodies touch a trigger and picks the nearest living one on request. The
 * collider callbacks look up the role of a body and pass it to Enter or Exit, which edit the list.
 * FindNearTarget only reads the list, so it has to skip null and dead entries itself.
 */
#include "game/roles/Radar.h"

#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "game/roles/enemies/Enemy.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(RadarBranch);

void RadarBranch::OnTriggerEnter(Collider& other) {
    if (const auto* body = other.Get<FlipbookRoleModelBranch>(); body && IsEnabled()) Enter(body->GetCommonRole());
}

void RadarBranch::OnTriggerExit(Collider& other) {
    if (const auto* body = other.Get<FlipbookRoleModelBranch>(); body && IsEnabled()) Exit(body->GetCommonRole());
}

void RadarBranch::Enter(CommonRoleBranch* targetRole) {
    if (Cast<EnemyBranch>(targetRole) && roleBranch != targetRole)
        CollectionExtention::AddUnique(overlapRoleList, targetRole);
}

void RadarBranch::Exit(CommonRoleBranch* targetRole) {
    // Also sweeps out entries that have become null.
    std::erase_if(overlapRoleList, [&](const Ptr<CommonRoleBranch>& role) { return !role || role == targetRole; });
}

CommonRoleBranch* RadarBranch::FindNearTarget(const Roles& roles, const Node& from) {
    const Vec2 origin(from.GetPosition());
    CommonRoleBranch* nearest = nullptr;
    float nearestSquared = 0;
    for (CommonRoleBranch* role : roles) {
        if (!role || !role->IsAlive()) continue;
        const float squared = LengthSquared(role->GetPivotPosition() - origin);
        // Squared distances have the same order as distances, so no root is needed. With 9, 4 and
        // 4, the second role is kept.
        if (nearest && squared >= nearestSquared) continue;
        nearest = role;
        nearestSquared = squared;
    }
    return nearest;
}

} // namespace Zorvan::Game
