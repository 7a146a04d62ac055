#include "framework/movement/ProjectileMovement.h"

#include "engine/core/Describe.h"
#include "engine/scene/Time.h"

namespace Zorvan::Runtime {

ZORVAN_DESCRIBE(ProjectileMovement) {
    type.Field("startSpeed", &ProjectileMovement::startSpeed);
    type.Field("acceleration", &ProjectileMovement::acceleration);
    type.Field("maxSpeed", &ProjectileMovement::maxSpeed);
    type.Field("maxMovement", &ProjectileMovement::maxMovement);
    type.Field("projectileDirection", &ProjectileMovement::projectileDirection);
}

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
    if (maxMovement > 0 && Length(GetNode().GetPosition() - startPosition) > maxMovement) OnMovementEnd();
}

} // namespace Zorvan::Runtime
