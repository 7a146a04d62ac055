#pragma once

#include "engine/core/Math.h"
#include "framework/widgets/Widget.h"

/// Functions for the four directions of a widget.
namespace Zorvan::Runtime::WidgetExtention {

using Direction = Widget::Direction;

constexpr bool Vertical(Direction d) { return d == Direction::up || d == Direction::down; }
constexpr bool Horizontal(Direction d) { return d == Direction::right || d == Direction::left; }

constexpr Direction Opposite(Direction d) {
    return Vertical(d) || Horizontal(d) ? static_cast<Direction>((static_cast<int>(d) + 2) % 4) : d;
}

/// Returns 1 for up and right, and -1 for down and left.
constexpr int CellSign(Direction d) {
    if (d == Direction::up || d == Direction::right) return 1;
    return d == Direction::down || d == Direction::left ? -1 : 0;
}
constexpr float AxisSign(Direction d) { return static_cast<float>(CellSign(d)); }

/// Returns the direction d, turned clockwise by the angle from up to r.
constexpr Direction Rotate(Direction d, Direction r) {
    return static_cast<Direction>((static_cast<int>(d) + static_cast<int>(r)) % 4);
}
/// Returns the number of quarter turns between two directions, regardless of their order, as a Direction.
constexpr Direction InverseRotate(Direction d, Direction r) {
    const int between = static_cast<int>(d) - static_cast<int>(r);
    return static_cast<Direction>((between < 0 ? -between : between) % 4);
}

/// Returns the rotation that turns the x axis to a direction.
Quat Rotation(Direction d);
inline Quat WidgetRotation(Direction d) { return Rotation(d); }

} // namespace Zorvan::Runtime::WidgetExtention
