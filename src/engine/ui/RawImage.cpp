/*
 * Draws a texture as one quad over the node's placed rectangle.
 */
#include "engine/ui/RawImage.h"

#include "engine/core/Describe.h"
#include "engine/render/Texture.h"

namespace Zorvan {

ZORVAN_FIELDS(RawImage, texture, part);

Texture* RawImage::GetTexture() const { return texture; }
void RawImage::SetTexture(Texture* value) { texture = value; }

void RawImage::Paint(Painter& painter, float alpha) {
    // Shared by all instances, so it must be cleared before each use.
    static Quads mesh;
    mesh.Clear();
    mesh.Add(GetUiRect().GetPlacedRect(), part, color);
    PaintMesh(painter, mesh, texture, alpha);
}

} // namespace Zorvan
