#include "engine/ui/GridLayout.h"

#include <algorithm>

#include "engine/core/Describe.h"

namespace Zorvan {

ZORVAN_FIELDS(GridLayout, cellSize, spacing, startCorner, startAxis, constraint, constraintCount);

Int2 GridLayout::FindGrid(int count, Vec2 size) const {
    // The grid has at most `line` cells along the axis `given`, which is 0 for x and 1 for y. It grows along the other
    // axis.
    int given = constraint == GridConstraint::FixedColumns ? 0 : 1;
    int line = std::max(constraintCount, 1);
    if (constraint == GridConstraint::Flexible) {
        given = startAxis == Axis::Horizontal ? 0 : 1;
        const float step = std::max(cellSize[given] + spacing[given], 1.0f);
        // 0.001 is added because of rounding errors. Otherwise cells that fill the space exactly might not fit.
        const float room = size[given] - padding.GetSize()[given] + spacing[given] + 0.001f;
        line = std::max(static_cast<int>(room / step), 1);
    }
    Int2 grid;
    grid[given] = std::clamp(count, 1, line);
    grid[1 - given] = (count + line - 1) / line;
    return grid;
}

Vec2 GridLayout::Measure(float width) {
    const Vec2 own = UiRect::Of(GetNode()).GetPlacedRect().GetSize();
    const Vec2 grid(FindGrid(CountItems(), {width > 0 ? width : own.x, own.y}));
    return glm::max(grid * (cellSize + spacing) - spacing, Vec2(0)) + padding.GetSize();
}

void GridLayout::Arrange() {
    const Vec2 size = UiRect::Of(GetNode()).GetPlacedRect().GetSize();
    const Int2 grid = FindGrid(CountItems(), size);
    const Vec2 block = Vec2(grid) * (cellSize + spacing) - spacing, share = ShareOf(childAlignment);
    const Vec2 corner =
        Vec2(padding.left, padding.top) + (size - padding.GetSize() - block) * Vec2(share.x, 1 - share.y);
    const int axis = startAxis == Axis::Horizontal ? 0 : 1;
    int index = 0;
    ForEachItem([&](UiRect& item) {
        Int2 cell;
        cell[axis] = index % grid[axis];
        cell[1 - axis] = index / grid[axis];
        if (startCorner == Corner::UpperRight || startCorner == Corner::LowerRight) cell.x = grid.x - 1 - cell.x;
        if (startCorner == Corner::LowerLeft || startCorner == Corner::LowerRight) cell.y = grid.y - 1 - cell.y;
        PlaceItem(static_cast<std::size_t>(index++), item, corner + Vec2(cell) * (cellSize + spacing), cellSize);
    });
}

} // namespace Zorvan
