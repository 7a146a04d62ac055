#pragma once

#include <vector>

#include "engine/core/Math.h"
#include "engine/core/Object.h"
#include "engine/scene/Layers.h"

namespace Zorvan {

class Collider;

/// Selects the colliders that a query can find.
struct ContactFilter {
    /// The layers to search: the sum of 1 << layer for each of them. 0 finds nothing.
    int layerMask = Layers::All;
    bool useTriggers = true;
};

/// A collider that was hit by a cast or a ray.
struct RaycastHit {
    Ptr<Collider> collider;
    Vec2 point = Vec2(0), ///< The point of the hit in the world.
        normal = Vec2(0); ///< The direction away from the collider's edge at this point, with length 1.
    /// The distance in units from the start to the hit.
    float distance = 0;
};

/// Queries that find colliders. They use the present position of each node and ignore colliders that are disabled or on
/// inactive nodes. The list for the results is cleared first, so that callers can reuse one list.
class Physics {
public:
    /// Finds all colliders that the given one would hit if it moved `distance` units in the direction, the nearest
    /// first. Ignores colliders of its own body. A collider that overlaps the given one from the start is a hit at
    /// distance 0 if the move leads deeper into it, and is ignored otherwise.
    static void Cast(const Collider& collider, Vec2 direction, float distance, const ContactFilter& filter,
                     std::vector<RaycastHit>& hits);
    /// Finds all colliders that a line of the given length hits, the nearest first. A collider that contains the start
    /// is always a hit at distance 0.
    static void Ray(Vec2 start, Vec2 direction, float distance, const ContactFilter& filter,
                    std::vector<RaycastHit>& hits);
    /// Finds all colliders that overlap the given one, the oldest first. Ignores colliders of its own body.
    static void FindOverlaps(const Collider& collider, const ContactFilter& filter, std::vector<Ptr<Collider>>& found);

private:
    static void SortByDistance(std::vector<RaycastHit>& hits);
};

} // namespace Zorvan
