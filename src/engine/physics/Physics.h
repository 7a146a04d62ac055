#pragma once

#include <vector>

#include "engine/core/Math.h"
#include "engine/core/Object.h"
#include "engine/scene/Layers.h"

namespace Zorvan {

class Collider;

/// Which colliders a question is about.
struct ContactFilter {
    /// The bits 1 << layer of the layers that count; 0 finds nothing.
    int layerMask = Layers::All;
    bool useTriggers = true;
};

/// What a cast or a ray has met.
struct RaycastHit {
    Ptr<Collider> collider;
    /// Where they touch, and the direction that leads straight away from the collider there.
    Vec2 point = Vec2(0), normal = Vec2(0);
    /// How far the cast got until it touched the collider's edge.
    float distance = 0;
};

/// Questions about what stands where. They see every collider at the place where its node stands at this moment, and
/// only those that are enabled on active nodes. Lists are emptied and refilled, so that callers can keep one.
class Physics {
public:
    /// Moves a collider in thought and finds what it would run into, the nearest first. It passes through the colliders
    /// of its own body. What it overlaps already is a hit at distance 0 when the way leads deeper into it, and none
    /// when the way leads out.
    static void Cast(const Collider& collider, Vec2 direction, float distance, const ContactFilter& filter,
                     std::vector<RaycastHit>& hits);
    /// Moves a point in thought and finds what it would run into, the nearest first. A collider around the start is
    /// always a hit at distance 0.
    static void Ray(Vec2 start, Vec2 direction, float distance, const ContactFilter& filter,
                    std::vector<RaycastHit>& hits);
    /// Finds all colliders that overlap this one, the oldest first.
    static void FindOverlaps(const Collider& collider, const ContactFilter& filter, std::vector<Ptr<Collider>>& found);
    /// Returns true if two colliders overlap or stand as close as a mover comes to what stops it.
    static bool IsTouching(const Collider& a, const Collider& b);

private:
    static void SortByDistance(std::vector<RaycastHit>& hits);
};

} // namespace Zorvan
