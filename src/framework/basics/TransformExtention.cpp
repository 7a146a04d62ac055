/*
 * Computes rotations in the plane and places or resizes nodes. The functions that take a node look
 * up its UiRect and pass it to those that take a UiRect directly.
 */
#include "framework/basics/TransformExtention.h"

#include "engine/ui/UiRect.h"

namespace Zorvan::Runtime {

void TransformExtention::ResetLocal(Node& t) {
    t.SetLocalPosition(Vec3(0));
    t.SetLocalRotation(Quat(1, 0, 0, 0));
}

// The result lies between -180 and 180: (0, 1) gives 90 and (0, -1) gives -90.
float TransformExtention::Angle2D(Vec2 direction) { return std::atan2(direction.y, direction.x) * DegreesPerRadian; }

Quat TransformExtention::MirrorRotation2D(Vec2 direction, bool mirror) {
    // The half turn is on the right, so it applies first, around the x axis that the rotation then
    // turns to the direction. In the other order, the x axis would end up pointing elsewhere.
    return mirror ? Rotation2D(direction) * pitch180 : Rotation2D(direction);
}

Vec3 TransformExtention::Rotate2D(Vec3 vector, float angle) { return RotationZ(angle) * vector; }

void TransformExtention::SetSize(Node& t, Vec2 size) {
    if (auto* rectTransform = t.Get<UiRect>()) SetRectTransformSize(*rectTransform, size);
}

void TransformExtention::SetRect(Node& t, const Rect& rect) {
    if (auto* rectTransform = t.Get<UiRect>()) SetRectTransform(*rectTransform, rect);
}

void TransformExtention::SetRectTransformSize(UiRect& rectTransform, Vec2 size) { rectTransform.SetSize(size); }

void TransformExtention::SetRectTransform(UiRect& rectTransform, const Rect& rect) {
    // The z coordinate becomes 0, whatever it was before.
    rectTransform.GetNode().SetPosition(Vec3(rect.GetCenter(), 0));
    SetRectTransformSize(rectTransform, rect.GetSize());
}

} // namespace Zorvan::Runtime
