#pragma once

#include "engine/scene/Node.h"

namespace Zorvan {
class UiRect;
}

/// Nodes seen from above, in a game whose plane is x and y: z only says what lies in front, and angles turn about the z
/// axis, in degrees.
namespace Zorvan::Runtime::TransformExtention {

/// Half a turn about the x axis. It turns a node that looks to the right over, without changing where it looks.
constexpr Quat pitch180 = Quat(0, 1, 0, 0);

inline Vec2 Position2D(const Node& t) { return t.GetPosition(); }
inline Vec2 LocalPosition2D(const Node& t) { return t.GetLocalPosition(); }

// These change only the axes that they name.

inline void SetPosition2D(Node& t, Vec2 position) { t.SetPosition(Vec3(position, t.GetPosition().z)); }
inline void SetLocalPosition2D(Node& t, Vec2 position) { t.SetLocalPosition(Vec3(position, t.GetLocalPosition().z)); }
inline void SetPositionZ(Node& t, float z) { t.SetPosition(Vec3(Position2D(t), z)); }
inline void SetLocalPositionZ(Node& t, float z) { t.SetLocalPosition(Vec3(LocalPosition2D(t), z)); }
inline void SetScale2D(Node& t, Vec2 scale) { t.SetLocalScale(Vec3(scale, t.GetLocalScale().z)); }

/// Moves a node to the place and rotation of its parent. The scale stays.
void ResetLocal(Node& t);

float Angle2D(Vec2 direction);
inline Quat Rotation2D(Vec2 direction) { return RotationZ(Angle2D(direction)); }
/// Returns the rotation that looks in a direction, turned over if mirror is set.
Quat MirrorRotation2D(Vec2 direction, bool mirror);
Vec3 Rotate2D(Vec3 vector, float angle);
inline Vec3 Rotate2D(Vec2 vector, float angle) { return Rotate2D(Vec3(vector, 0), angle); }

inline bool IsInRange(Vec3 a, Vec3 b, float range) { return LengthSquared(a - b) < range * range; }
inline bool IsInRange2D(Vec2 a, Vec2 b, float range) { return LengthSquared(a - b) < range * range; }

/// Sets the size of a node's rectangle in the user interface. A node without one is left alone.
void SetSize(Node& t, Vec2 size);
inline void SetSize(Node& t, float width, float height) { SetSize(t, Vec2(width, height)); }
/// Places a node's rectangle in the world. A node without one is left alone.
void SetRect(Node& t, const Rect& rect);
/// Sets the size of a rectangle. Its pivot stays where it is.
void SetRectTransformSize(UiRect& rectTransform, Vec2 size);
void SetRectTransform(UiRect& rectTransform, const Rect& rect);

} // namespace Zorvan::Runtime::TransformExtention
