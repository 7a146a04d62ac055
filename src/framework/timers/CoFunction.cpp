#include "framework/timers/CoFunction.h"

#include <algorithm>

#include "engine/scene/Time.h"
#include "framework/basics/AngleBetween.h"
#include "framework/basics/NumberExtention.h"
#include "framework/basics/TransformExtention.h"

namespace Zorvan::Runtime {

Routine CoFunction::MoveTo2D(Ptr<Node> transform, Vec2 target, float speed, float maxDistance) {
    while (Length(target - TransformExtention::Position2D(*transform)) > maxDistance) {
        const Vec2 position = TransformExtention::Position2D(*transform);
        transform->SetPosition(Vec3(MoveTowards(position, target, speed * Time::GetDelta()), 0));
        co_await EndOfFrame();
    }
}

Routine CoFunction::MoveTo(Ptr<Node> transform, Vec3 begin, Vec3 end, float duration, Space space) {
    float elapsed = 0;
    while (elapsed < duration) {
        const Vec3 position = Lerp(begin, end, Clamp01(elapsed / duration));
        if (space == Space::World)
            transform->SetPosition(position);
        else
            transform->SetLocalPosition(position);
        elapsed += Time::GetDelta();
        co_await NextFrame();
    }
}

namespace {

/// Turns a vector towards another one by at most maxRadians. Its length changes by at most maxMagnitudeDelta.
Vec3 RotateTowards(Vec3 from, Vec3 to, float maxRadians, float maxMagnitudeDelta) {
    const float length = MoveTowards(Length(from), Length(to), maxMagnitudeDelta);
    from = Normalized(from);
    to = Normalized(to);
    Vec3 axis = glm::cross(from, to);
    const float angle = std::atan2(Length(axis), glm::dot(from, to));
    // Opposite directions have no unique axis, so a fixed one is used.
    axis = Length(axis) > 0.00001f ? Normalized(axis) : Vec3(0, 0, -1);
    return RotationAbout(axis, std::min(angle, maxRadians) * DegreesPerRadian) * from * length;
}

} // namespace

Routine CoFunction::RotateTo2D(Ptr<Node> transform, Vec2 direction, float speed, float maxMagnitudeDelta,
                               float maxAngle, bool mirror) {
    const float angle = AngleBetween(transform->GetRight(), direction);
    if (angle <= maxAngle) co_return;
    for (;;) {
        Vec3 right = transform->GetRight();
        // If both directions are opposite, the node first turns by 1 degree, so that one side is shorter.
        if (NumberExtention::NearlyEqual(angle, 180)) right = TransformExtention::Rotate2D(right, -1);
        right = RotateTowards(right, Vec3(direction, 0), speed * Time::GetDelta(), maxMagnitudeDelta);
        transform->SetRotation(TransformExtention::MirrorRotation2D(right, mirror));
        co_await EndOfFrame();
    }
}

} // namespace Zorvan::Runtime
