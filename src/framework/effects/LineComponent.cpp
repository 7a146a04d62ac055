/*
 * Ends a line that reaches maxLength and lets its ends follow nodes. The getters store each
 * position they read, so that the last one remains when a node is gone.
 */
#include "framework/effects/LineComponent.h"

#include "engine/core/Describe.h"

namespace Zorvan::Runtime {

ZORVAN_FIELDS(LineComponent, startPosition, targetPosition, maxLength);
ZORVAN_FIELDS(TargetLineComponent, start, target);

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
    // Stores the position at once, in case the node is destroyed before the next query.
    GetStartPosition();
}

void TargetLineComponent::SetTarget(Node* value) {
    target = value;
    GetTargetPosition();
}

} // namespace Zorvan::Runtime
