#include "framework/basics/GeometryFunction.h"

#include <algorithm>

#include "engine/core/Random.h"
#include "framework/basics/Utility.h"

namespace Zorvan::Runtime {

namespace {

float RandomAround(float center, float size) { return Utility::Rand(center - size, center + size); }

} // namespace

// The functions below list random numbers in braces, because braces are evaluated in order. Saved runs depend on the
// order of their random numbers.

Vec2 GeometryFunction::RandomPointInRect(Vec2 center, Vec2 size) {
    return {RandomAround(center.x, size.x), RandomAround(center.y, size.y)};
}

Vec3 GeometryFunction::RandomPointInBox(Vec3 center, Vec3 size) {
    return {RandomAround(center.x, size.x), RandomAround(center.y, size.y), RandomAround(center.z, size.z)};
}

Vec2 GeometryFunction::RandomPointInCircle(Vec2 center, Vec2 size) { return center + size * Random::InUnitDisc(); }

Vec3 GeometryFunction::RandomPointInSphere(Vec3 center, Vec3 size) { return center + size * Random::InUnitBall(); }

Vec3 GeometryFunction::RandomPointInCylinder(Vec3 center, Vec3 size, float hole) {
    Vec2 point = Random::InUnitDisc();
    if (hole > 0 && !SamePlace(point, Vec2(0)))
        point = Normalized(point) * ((1 - hole) * std::min(Length(point), 1.0f) + hole);
    return {Vec2(center) + Vec2(size) * point, RandomAround(center.z, size.z)};
}

} // namespace Zorvan::Runtime
