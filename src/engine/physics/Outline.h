#pragma once

#include <array>

#include "engine/core/Math.h"

namespace Zorvan {

/// An upright box around something, given by two of its corners.
struct Bounds {
    Vec2 low = Vec2(0), high = Vec2(0);

    bool Meets(const Bounds& other) const {
        return low.x <= other.high.x && low.y <= other.high.y && other.low.x <= high.x && other.low.y <= high.y;
    }
};

/// A convex shape in the world: up to four corners with a rounding around them. A box has four corners, a capsule two
/// and a rounding, a circle one.
struct Outline {
    Bounds bounds;
    float radius = 0;
    int count = 0;
    std::array<Vec2, 4> corners = {};

    /// Works out the bounds once the corners or the rounding have changed.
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

/// How one outline stands to another.
struct Gap {
    /// From edge to edge; below zero when they overlap.
    float distance;
    /// The shortest way to get away from the other one, and the point of the other one's edge that is nearest.
    Vec2 normal, point;
};

/// Returns the gap between two outlines, the first one moved by the shift.
Gap MeasureGap(const Outline& a, Vec2 shift, const Outline& b);

/// Moves the first outline along a direction of length 1 until it touches the other one. Returns whether that happens
/// within the distance, with how far it got and how they touch then. What touches from the start does so after 0.
bool Sweep(const Outline& a, Vec2 direction, float distance, const Outline& b, float& way, Gap& touch);

} // namespace Zorvan
