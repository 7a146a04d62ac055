/*
 * Measures the content of a node and gives its rectangle that size on the chosen axes, leaving the
 * other axis as it is.
 */
#include "engine/ui/ContentFitter.h"

#include "engine/core/Describe.h"
#include "engine/ui/Layout.h"

namespace Zorvan {

ZORVAN_FIELDS(ContentFitter, fitsWidth, fitsHeight, padding);

ContentFitter::ContentFitter() { UiRect::Of(GetNode()); }

Vec2 ContentFitter::FindSize(Vec2 size) const {
    const Vec2 room = padding.GetSize();
    // The padding is taken off before measuring and added again afterwards: with 20 of padding, a
    // fixed width of 200 leaves 180 for the content.
    const Vec2 wanted = Layout::MeasureNode(GetNode(), fitsWidth ? 0 : size.x - room.x) + room;
    return {fitsWidth ? wanted.x : size.x, fitsHeight ? wanted.y : size.y};
}

void ContentFitter::Fit() {
    UiRect& rect = UiRect::Of(GetNode());
    const Vec2 size = rect.GetPlacedRect().GetSize(), wanted = FindSize(size);
    if (wanted != size) rect.SetSize(wanted);
}

} // namespace Zorvan
