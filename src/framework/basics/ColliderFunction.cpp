/*
 * Casts a ray from a point towards a direction and mirrors that direction at the surface of one
 * chosen collider, ignoring others that the ray hits.
 */
#include "framework/basics/ColliderFunction.h"

#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "framework/basics/TransformExtention.h"

namespace Zorvan::Runtime {

Vec2 ColliderFunction::ReflectDirection(Vec2 start, Vec2 direction, const Collider& target) {
    static std::vector<RaycastHit> raycastResults; // refilled by each call
    const float distance = Length(TransformExtention::Position2D(target.GetNode()) - start);
    Physics::Ray(start, direction, distance, ContactFilter(), raycastResults);
    // With direction (1, -1) and normal (0, 1), the dot product is -1 and the result is (1, 1).
    for (const RaycastHit& hit : raycastResults)
        if (hit.collider == &target) return direction - 2 * Dot(direction, hit.normal) * hit.normal;
    return Vec2(0);
}

} // namespace Zorvan::Runtime
