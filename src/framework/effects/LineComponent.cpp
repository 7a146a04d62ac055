#include "framework/effects/LineComponent.h"

#include "engine/core/Describe.h"

namespace Zorvan::Runtime {

ZORVAN_DESCRIBE(LineComponent) {
    ZORVAN_OPTIONAL(maxLength);
    type.Field("_startPosition", &LineComponent::startPosition);
    type.Field("_targetPosition", &LineComponent::targetPosition);
}
ZORVAN_DESCRIBE(TargetLineComponent) {
    type.Field("_start", &TargetLineComponent::start);
    type.Field("_target", &TargetLineComponent::target);
}

void LineComponent::OnFrame() {
    if (GetLength() >= maxLength) GetNode().Destroy();
}

Vec3 TargetLineComponent::GetStartPosition() {
    if (start) startPosition = start->GetPosition();
    return startPosition;
}

Vec3 TargetLineComponent::GetTargetPosition() {
    if (target) targetPosition = target->GetPosition();
    return targetPosition;
}

void TargetLineComponent::SetStart(Node* value) {
    start = value;
    GetStartPosition();
}

void TargetLineComponent::SetTarget(Node* value) {
    target = value;
    GetTargetPosition();
}

} // namespace Zorvan::Runtime
