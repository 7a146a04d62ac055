/*
 * Places a sprite around the origin of its node and draws it as one stretched picture or as a set
 * of quads. Paint and GetBounds share GetPlace and GetFlippedMatrix, so the bounds follow the same
 * size, pivot and mirroring as the picture.
 */
#include "engine/render/SpriteRenderer.h"

#include "engine/core/Describe.h"
#include "engine/render/Painter.h"
#include "engine/render/Texture.h"

namespace Zorvan {

ZORVAN_DESCRIBE(SpriteRenderer) {
    ZORVAN_OPTIONAL(sprite, color);
    type.Field("flipX", &SpriteRenderer::isFlippedX);
    type.Field("flipY", &SpriteRenderer::isFlippedY);
    ZORVAN_OPTIONAL(size, fill);
}

Vec2 SpriteRenderer::GetSize() const {
    if (size != Vec2(0)) return size;
    return sprite ? sprite->GetSize() : Vec2(0);
}

// Needs a sprite. A size of (2, 1) with the pivot (0.5, 0) gives the corner (-1, 0).
Rect SpriteRenderer::GetPlace() const {
    const Vec2 extent = GetSize(), corner = -extent * sprite->pivot;
    return {corner.x, corner.y, extent.x, extent.y};
}

// Negating an axis of the matrix mirrors around the node's origin, which is where the pivot lies.
Mat4 SpriteRenderer::GetFlippedMatrix() const {
    Mat4 matrix = GetNode().GetMatrix();
    if (isFlippedX) matrix[0] = -matrix[0];
    if (isFlippedY) matrix[1] = -matrix[1];
    return matrix;
}

void SpriteRenderer::Paint(Painter& painter) {
    painter.SetTransform(GetFlippedMatrix());
    if (fill == SpriteFill::Stretch) return painter.DrawSprite(*sprite, GetPlace(), color);
    // Shared by all sprite renderers, so it must be emptied before each use.
    static Quads quads;
    quads.Clear();
    const float pixel = 1 / sprite->pixelsPerUnit;
    if (fill == SpriteFill::Slice)
        quads.AddSliced(*sprite, GetPlace(), pixel, color);
    else
        quads.AddTiled(*sprite, GetPlace(), pixel, color, fill == SpriteFill::Honeycomb);
    painter.Draw(quads, &sprite->GetTexture());
}

Rect SpriteRenderer::GetBounds() const {
    return sprite && color.a > 0 ? BoundsOf(GetFlippedMatrix(), GetPlace()) : Nowhere;
}

} // namespace Zorvan
