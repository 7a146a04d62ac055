/*
 * Arranges items in a row or column. Measure and Arrange both get item sizes from FindSize and add
 * them up along the axis. Arrange then gives remaining space to flexible items, or shifts the
 * whole group by its alignment.
 */
#include "engine/ui/RowLayout.h"

#include <algorithm>

#include "engine/core/Describe.h"

namespace Zorvan {

ZORVAN_FIELDS(RowLayout, axis, spacing, fitsChildren, stretchesAcross);

Vec2 RowLayout::FindSize(UiRect& item, Vec2 room) const {
    // In a column, texts are at most as wide as the column. In a row, their width has no limit.
    Vec2 size = FindWantedSize(item, axis == Axis::Vertical ? room.x : 0, fitsChildren);
    const int across = axis == Axis::Horizontal ? 1 : 0;
    if (stretchesAcross && room[across] > 0) size[across] = room[across];
    return size;
}

Vec2 RowLayout::Measure(float width) {
    const int along = axis == Axis::Horizontal ? 0 : 1;
    // The height is unknown here, and 0 keeps FindSize from stretching the items of a row to it.
    const Vec2 room(width > 0 ? width - padding.GetSize().x : 0, 0);
    Vec2 total(0);
    int count = 0;
    ForEachItem([&](UiRect& item) {
        const Vec2 size = FindSize(item, room);
        // Spacing goes only between items: three of 50 with a spacing of 10 need 170.
        total[along] += size[along] + (count++ > 0 ? spacing : 0);
        total[1 - along] = std::max(total[1 - along], size[1 - along]);
    });
    return total + padding.GetSize();
}

void RowLayout::Arrange() {
    const int along = axis == Axis::Horizontal ? 0 : 1;
    const Vec2 room = UiRect::Of(GetNode()).GetPlacedRect().GetSize() - padding.GetSize();
    Vec2 share = ShareOf(childAlignment);
    // Flipped because corners are measured down from the top.
    share.y = 1 - share.y;

    float taken = 0, flexibility = 0;
    int count = 0;
    ForEachItem([&](UiRect& item) {
        taken += FindSize(item, room)[along] + (count++ > 0 ? spacing : 0);
        if (const auto* wishes = item.Get<LayoutItem>()) flexibility += wishes->flexibility;
    });
    const float left = room[along] - taken;
    // If 100 is left and the flexibilities are 1 and 3, `extra` is 25 and the items grow by 25 and
    // 75. Items never shrink if space is lacking.
    const float extra = flexibility > 0 ? std::max(left, 0.0f) / flexibility : 0;

    Vec2 corner(padding.left, padding.top);
    // `left` can be negative. At a share of 0.5, a group that is 40 too long starts 20 earlier and
    // sticks out equally at both ends.
    if (extra == 0) corner[along] += left * share[along];
    const float across = corner[1 - along];
    std::size_t index = 0;
    ForEachItem([&](UiRect& item) {
        Vec2 size = FindSize(item, room);
        if (const auto* wishes = item.Get<LayoutItem>()) size[along] += wishes->flexibility * extra;
        corner[1 - along] = across + (room[1 - along] - size[1 - along]) * share[1 - along];
        PlaceItem(index++, item, corner, size);
        corner[along] += size[along] + spacing;
    });
}

} // namespace Zorvan
