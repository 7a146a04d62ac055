#pragma once

#include "engine/core/Math.h"
#include "framework/widgets/Widget.h"

/// Operations on the four directions of a widget.
namespace Zorvan::Runtime::WidgetExtention {

using Direction = Widget::Direction;

constexpr bool Vertical(Direction d) { return d == Direction::up || d == Direction::down; }
constexpr bool Horizontal(Direction d) { return d == Direction::right || d == Direction::left; }

constexpr Direction Opposite(Direction d) {
    return Vertical(d) || Horizontal(d) ? static_cast<Direction>((static_cast<int>(d) + 2) % 4) : d;
}

/// 1 towards greater x or y, -1 towards smaller ones.
constexpr int CellSign(Direction d) {
    if (d == Direction::up || d == Direction::right) return 1;
    return d == Direction::down || d == Direction::left ? -1 : 0;
}
constexpr float AxisSign(Direction d) { return static_cast<float>(CellSign(d)); }

/// Turns d by as many quarters as r is away from up.
constexpr Direction Rotate(Direction d, Direction r) {
    return static_cast<Direction>((static_cast<int>(d) + static_cast<int>(r)) % 4);
}
/// How many quarters lie between the two, whichever comes first.
constexpr Direction InverseRotate(Direction d, Direction r) {
    const int between = static_cast<int>(d) - static_cast<int>(r);
    return static_cast<Direction>((between < 0 ? -between : between) % 4);
}

/// Turns something that looks to the right into the direction.
Quat Rotation(Direction d);
inline Quat WidgetRotation(Direction d) { return Rotation(d); }

} // namespace Zorvan::Runtime::WidgetExtention
