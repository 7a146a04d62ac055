#include "framework/effects/LineCollision.h"

#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "framework/basics/TransformExtention.h"
#include "framework/effects/LineComponent.h"

namespace Zorvan::Runtime {

ZORVAN_REGISTER(LineCollision);

void LineCollision::OnCreate() {
    line = GetNode().GetAbove<LineComponent>();
    capsuleCollider = Cast<CapsuleCollider>(Get<Collider>());
}

void LineCollision::OnFrame() {
    if (!capsuleCollider) return;
    // The x axis of the node points along the line, so the length is x and the width is y.
    const float length = line->GetLength();
    capsuleCollider->SetOffset(Vec2(length / 2, line->GetCenter()));
    capsuleCollider->SetSize(Vec2(length, line->GetWidth()));
    const Vec3 start = line->GetStartPosition();
    GetNode().SetPositionAndRotation(start, TransformExtention::Rotation2D(line->GetTargetPosition() - start));
}

} // namespace Zorvan::Runtime
