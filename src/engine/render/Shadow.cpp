/*
 * Draws a soft-edged or plain spot texture in black, with strength as its opacity; Paint and
 * GetBounds use the same matrix and place, so they agree.
 */
#include "engine/render/Shadow.h"

#include "engine/core/Describe.h"
#include "engine/render/Painter.h"
#include "engine/render/Texture.h"

namespace Zorvan {

ZORVAN_FIELDS(Shadow, size, offset, strength);

Shadow::Shadow() { SetSortingLayer("Shadow"); }

void Shadow::Paint(Painter& painter) {
    painter.SetTransform(GetNode().GetMatrix());
    painter.DrawSprite(Texture::GetSpot(), GetPlace(), {0, 0, 0, strength});
}

Rect Shadow::GetBounds() const { return BoundsOf(GetNode().GetMatrix(), GetPlace()); }

} // namespace Zorvan
