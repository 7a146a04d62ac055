#pragma once

#include "engine/scene/Node.h"

namespace Zorvan {
class UiRect;
}

/// Functions for nodes in a two-dimensional game. Positions are in the plane of x and y, and z determines what is in
/// front. Angles are in degrees around the z axis.
namespace Zorvan::Runtime::TransformExtention {

/// Half a turn around the x axis. Mirrors a node without changing the direction of its x axis.
constexpr Quat pitch180 = Quat(0, 1, 0, 0);

inline Vec2 Position2D(const Node& t) { return t.GetPosition(); }
inline Vec2 LocalPosition2D(const Node& t) { return t.GetLocalPosition(); }

// The following functions change only the axes in their names.

inline void SetPosition2D(Node& t, Vec2 position) { t.SetPosition(Vec3(position, t.GetPosition().z)); }
inline void SetLocalPosition2D(Node& t, Vec2 position) { t.SetLocalPosition(Vec3(position, t.GetLocalPosition().z)); }
inline void SetPositionZ(Node& t, float z) { t.SetPosition(Vec3(Position2D(t), z)); }
inline void SetLocalPositionZ(Node& t, float z) { t.SetLocalPosition(Vec3(LocalPosition2D(t), z)); }
inline void SetScale2D(Node& t, Vec2 scale) { t.SetLocalScale(Vec3(scale, t.GetLocalScale().z)); }

/// Gives a node the position and rotation of its parent. Does not change its scale.
void ResetLocal(Node& t);

float Angle2D(Vec2 direction);
inline Quat Rotation2D(Vec2 direction) { return RotationZ(Angle2D(direction)); }
/// Returns the rotation that turns the x axis to a direction. If mirror is true, the node is also mirrored by pitch180.
Quat MirrorRotation2D(Vec2 direction, bool mirror);
Vec3 Rotate2D(Vec3 vector, float angle);
inline Vec3 Rotate2D(Vec2 vector, float angle) { return Rotate2D(Vec3(vector, 0), angle); }

inline bool IsInRange(Vec3 a, Vec3 b, float range) { return LengthSquared(a - b) < range * range; }
inline bool IsInRange2D(Vec2 a, Vec2 b, float range) { return LengthSquared(a - b) < range * range; }

/// Sets the size of a node's UiRect. Does nothing if the node has none.
void SetSize(Node& t, Vec2 size);
inline void SetSize(Node& t, float width, float height) { SetSize(t, Vec2(width, height)); }
/// Sets world position and size of a node's UiRect. Does nothing if the node has none.
void SetRect(Node& t, const Rect& rect);
/// Sets the size of a rectangle. The position of its pivot does not change.
void SetRectTransformSize(UiRect& rectTransform, Vec2 size);
void SetRectTransform(UiRect& rectTransform, const Rect& rect);

} // namespace Zorvan::Runtime::TransformExtention
