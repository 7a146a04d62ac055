#pragma once

#include "engine/core/Math.h"

/// Functions that return random points in shapes. Each size is half the length of a side, or a radius, for each axis.
namespace Zorvan::Runtime::GeometryFunction {

Vec2 RandomPointInRect(Vec2 center, Vec2 size);
Vec3 RandomPointInBox(Vec3 center, Vec3 size);
Vec2 RandomPointInCircle(Vec2 center, Vec2 size);
Vec3 RandomPointInSphere(Vec3 center, Vec3 size);
/// Returns a random point in a cylinder along the z axis. `hole` is the share of the radius, from 0 to 1, that is left
/// out in the center.
Vec3 RandomPointInCylinder(Vec3 center, Vec3 size, float hole = 0);

inline float DistanceSqr2D(Vec2 a, Vec2 b) { return LengthSquared(a - b); }

} // namespace Zorvan::Runtime::GeometryFunction
