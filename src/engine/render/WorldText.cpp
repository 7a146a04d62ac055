#include "engine/render/WorldText.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "engine/render/Painter.h"
#include "engine/render/TextLayout.h"

namespace Zorvan {

ZORVAN_DESCRIBE(WorldText) { ZORVAN_OPTIONAL(text, color, outlineColor, outline, size, font); }

WorldText::WorldText() { SetSortingLayer("Widget"); }

namespace {

/// Returns the font size in pixels with which to draw letters of the given size. There are only a few font sizes,
/// because a text that grows would otherwise need new letters in each frame.
float GetSharpHeight(float pixels) {
    for (float height : {12.0f, 16.0f, 20.0f, 24.0f, 32.0f, 40.0f, 52.0f, 68.0f, 90.0f})
        if (pixels <= height) return height;
    return 120;
}

} // namespace

void WorldText::Paint(Painter& painter) {
    static TextLayout layout;
    static Quads quads;
    const Mat4 matrix = GetNode().GetMatrix();
    TextStyle style;
    style.font = font;
    style.size = size;
    style.outline = outline * size;
    style.align = 0.5f;
    style.pixelsPerUnit = GetSharpHeight(size * Length(Vec2(matrix[1])) * painter.GetPixelsPerUnit()) / size;
    layout.Set(text, style);

    quads.Clear();
    const Vec2 corner = layout.GetSize() * Vec2(-0.5f, 0.5f);
    if (outline > 0) layout.AddOutlineTo(quads, corner, outlineColor.WithAlpha(outlineColor.a * color.a));
    layout.AddTo(quads, corner, color);
    painter.SetTransform(matrix);
    painter.Draw(quads, &Font::GetTexture());
}

Rect WorldText::GetBounds() const {
    if (text.empty()) return Nowhere;
    // This assumes that no letter is wider than it is high.
    const Vec2 extent(size * static_cast<float>(text.size()),
                      size * 2 * static_cast<float>(1 + std::count(text.begin(), text.end(), '\n')));
    return BoundsOf(GetNode().GetMatrix(), {-extent.x / 2, -extent.y / 2, extent.x, extent.y});
}

} // namespace Zorvan
