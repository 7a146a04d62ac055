#pragma once

#include <array>

#include "engine/core/Math.h"

namespace Zorvan {

/// An axis-aligned rectangle, given by its lower left and its upper right corner.
struct Bounds {
    Vec2 low = Vec2(0), high = Vec2(0);

    bool Meets(const Bounds& other) const {
        return low.x <= other.high.x && low.y <= other.high.y && other.low.x <= high.x && other.low.y <= high.y;
    }
};

/// A convex shape in world coordinates: a point, a line or a polygon with up to four corners, which `radius` extends on
/// all sides. A box has four corners and radius 0, a capsule has two corners, and a circle has one.
struct Outline {
    Bounds bounds;
    float radius = 0;
    int count = 0;
    std::array<Vec2, 4> corners = {};

    /// Calculates the bounds. Call it after a change of the corners or the radius.
    void UpdateBounds() {
        bounds = {corners[0], corners[0]};
        for (int i = 1; i < count; ++i) {
            bounds.low = glm::min(bounds.low, corners[i]);
            bounds.high = glm::max(bounds.high, corners[i]);
        }
        bounds.low -= radius;
        bounds.high += radius;
    }
};

bool AreOverlapping(const Outline& a, const Outline& b);

/// The result of MeasureGap: the distance between two outlines, and where they are closest to each other.
struct Gap {
    /// The distance between the edges in units. Negative if the outlines overlap.
    float distance;
    Vec2 normal, ///< The direction from the second outline to the first one, with length 1.
        point;   ///< The point on the edge of the second outline that is nearest to the first one.
};

/// Returns the gap between outlines `a` and `b` after `a` was moved by `shift`.
Gap MeasureGap(const Outline& a, Vec2 shift, const Outline& b);

/// Checks whether outline `a` would touch outline `b` if `a` moved by `distance` units in `direction`, which must have
/// length 1. If so, returns true. `way` is then the distance that `a` can move before it touches `b`, and `touch` tells
/// where they touch.
bool Sweep(const Outline& a, Vec2 direction, float distance, const Outline& b, float& way, Gap& touch);

} // namespace Zorvan
