#pragma once

#include "engine/ui/Layout.h"

namespace Zorvan {

/// The corner of a grid in which its first cell lies.
enum class Corner { UpperLeft, UpperRight, LowerLeft, LowerRight };
/// The direction in which a layout puts one child after the other.
enum class Axis { Horizontal, Vertical };
/// What settles the shape of a grid: the room that it has, or a fixed count of columns or rows.
enum class GridConstraint { Flexible, FixedColumns, FixedRows };

/// Children of one size in rows and columns: bags, tables of cards.
class GridLayout final : public Layout {
    ZORVAN_CLASS(GridLayout, Layout)
public:
    Vec2 cellSize = Vec2(100), spacing = Vec2(0);
    Corner startCorner = Corner::UpperLeft;
    /// Horizontal fills one row after the other, vertical one column after the other.
    Axis startAxis = Axis::Horizontal;
    GridConstraint constraint = GridConstraint::Flexible;
    /// The count of columns or rows, if that is fixed.
    int constraintCount = 2;

    Vec2 Measure(float width) override;

protected:
    void Arrange() override;

private:
    /// Returns the columns and rows for so many children in a rectangle of this size.
    Int2 FindGrid(int count, Vec2 size) const;
};

} // namespace Zorvan
