#pragma once

#include <cstdint>

#include "engine/physics/Outline.h"

namespace Zorvan {

class Collider;

/// A range of columns and rows in a grid whose squares are one unit wide. The default is an empty range.
struct SquareRange {
    int left = 0, bottom = 0, right = -1, top = -1;

    SquareRange() = default;
    // Conversion to int rounds towards 0, so the squares at 0 are two units wide, which does no harm.
    explicit SquareRange(const Bounds& bounds)
        : left(static_cast<int>(bounds.low.x)), bottom(static_cast<int>(bounds.low.y)),
          right(static_cast<int>(bounds.high.x)), top(static_cast<int>(bounds.high.y)) {}
    bool operator==(const SquareRange&) const = default;
};

/// A convex part of a collider's shape, in world coordinates.
struct ColliderPiece : Outline {
    Collider* collider = nullptr;
    /// Set by PieceGrid: the squares in which the piece is listed.
    SquareRange squares;
    /// Set by PieceGrid: the number of the last search that has found the piece.
    std::uint64_t lastSearch = 0;
};

} // namespace Zorvan
