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
    Vec2 GetCellSize() const { return cellSize; }
    void SetCellSize(Vec2 value) { cellSize = value; }
    Vec2 GetSpacing() const { return spacing; }
    void SetSpacing(Vec2 value) { spacing = value; }
    /// Returns the corner in which the first cell is.
    Corner GetStartCorner() const { return startCorner; }
    void SetStartCorner(Corner value) { startCorner = value; }
    /// Returns whether rows, or columns, are filled first.
    Axis GetStartAxis() const { return startAxis; }
    void SetStartAxis(Axis value) { startAxis = value; }
    /// Returns whether as many cells stand in a line as fit, or a fixed count of columns or rows.
    GridConstraint GetConstraint() const { return constraint; }
    void SetConstraint(GridConstraint value) { constraint = value; }
    int GetConstraintCount() const { return constraintCount; }
    void SetConstraintCount(int value) { constraintCount = value; }

    Vec2 Measure(float width) override;

protected:
    void Arrange() override;

private:
    Vec2 cellSize = Vec2(100), spacing = Vec2(0);
    Corner startCorner = Corner::UpperLeft;
    Axis startAxis = Axis::Horizontal;
    GridConstraint constraint = GridConstraint::Flexible;
    int constraintCount = 2;

    /// Returns the columns and rows for so many children in a rectangle of this size.
    Int2 FindGrid(int count, Vec2 size) const;
};

} // namespace Zorvan
