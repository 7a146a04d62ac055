#pragma once

#include <cstdint>

#include "engine/physics/Outline.h"

namespace Zorvan {

class Collider;

/// The squares of a grid into which something reaches, each one unit wide, by their columns and rows; none at first.
struct SquareRange {
    int left = 0, bottom = 0, right = -1, top = -1;

    SquareRange() = default;
    // Cutting off the fractions makes the squares at 0 twice as wide, which does no harm.
    explicit SquareRange(const Bounds& bounds)
        : left(static_cast<int>(bounds.low.x)), bottom(static_cast<int>(bounds.low.y)),
          right(static_cast<int>(bounds.high.x)), top(static_cast<int>(bounds.high.y)) {}
    bool operator==(const SquareRange&) const = default;
};

/// A convex part of a collider's shape, where it stands in the world.
struct ColliderPiece : Outline {
    Collider* collider = nullptr;
    /// Kept by the grid: where it is entered, and the last search that came upon it.
    SquareRange squares;
    std::uint64_t lastSearch = 0;
};

} // namespace Zorvan
