#pragma once

#include "engine/ui/Layout.h"

namespace Zorvan {

/// The corner of a grid that contains the first cell.
enum class Corner { UpperLeft, UpperRight, LowerLeft, LowerRight };
/// The direction in which a layout puts one child after the other.
enum class Axis { Horizontal, Vertical };
/// What determines the number of columns and rows of a grid: the available space, or a fixed number of columns or rows.
enum class GridConstraint { Flexible, FixedColumns, FixedRows };

/// Arranges the children of its node in rows and columns. All cells have the same size.
class GridLayout final : public Layout {
    ZORVAN_CLASS(GridLayout, Layout)
public:
    Vec2 cellSize = Vec2(100), spacing = Vec2(0);
    Corner startCorner = Corner::UpperLeft;
    /// Horizontal fills one row after the other, vertical one column after the other.
    Axis startAxis = Axis::Horizontal;
    GridConstraint constraint = GridConstraint::Flexible;
    /// The fixed number of columns or rows. Ignored if `constraint` is Flexible.
    int constraintCount = 2;

    Vec2 Measure(float width) override;

protected:
    void Arrange() override;

private:
    /// Returns the number of columns and rows for the given number of children in a rectangle of the given size.
    Int2 FindGrid(int count, Vec2 size) const;
};

} // namespace Zorvan
