#pragma once

#include "engine/core/Math.h"

/// Picks random points in shapes. Sizes are measured from the centre: half a side, or a radius, for each axis.
namespace Zorvan::Runtime::GeometryFunction {

Vec2 RandomPointInRect(Vec2 center, Vec2 size);
Vec3 RandomPointInBox(Vec3 center, Vec3 size);
Vec2 RandomPointInCircle(Vec2 center, Vec2 size);
Vec3 RandomPointInSphere(Vec3 center, Vec3 size);
/// Returns a point of a disc in x and y, and of a stretch in z. A hole from 0 to 1 keeps that share of the radius free
/// in the middle.
Vec3 RandomPointInCylinder(Vec3 center, Vec3 size, float hole = 0);

inline float DistanceSqr2D(Vec2 a, Vec2 b) { return LengthSquared(a - b); }

} // namespace Zorvan::Runtime::GeometryFunction
