/*
 * OnFrame first updates the speed and then moves the node by it, measuring from the position that
 * OnStart noted.
 */
#include "framework/movement/ProjectileMovement.h"

#include "engine/core/Describe.h"
#include "engine/scene/Time.h"

namespace Zorvan::Runtime {

ZORVAN_FIELDS(ProjectileMovement, startSpeed, acceleration, maxSpeed, maxMovement, projectileDirection);

void ProjectileMovement::OnCreate() {
    TranslateMovement::OnCreate();
    SetEnabled(false);
}

void ProjectileMovement::OnStart() {
    SetSpeed(startSpeed);
    MarkStart();
}

void ProjectileMovement::MarkStart() {
    startPosition = GetNode().GetPosition();
    startRotation = GetNode().GetRotation();
}

void ProjectileMovement::OnFrame() {
    SetSpeed(std::min(GetSpeed() + acceleration * Time::GetDelta(), maxSpeed));
    GetNode().Translate(projectileDirection * GetSpeed() * Time::GetDelta());
    // This is the straight distance from the start, not the length of the path, so a projectile
    // that flies back can come into range again.
    if (maxMovement > 0 && Length(GetNode().GetPosition() - startPosition) > maxMovement) OnMovementEnd();
}

} // namespace Zorvan::Runtime
