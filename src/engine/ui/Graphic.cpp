/*
 * Draws the meshes of visible elements with the state tint and the canvas opacity applied at paint
 * time, so that the mesh passed in keeps its own colors.
 */
#include "engine/ui/Graphic.h"

#include "engine/core/Describe.h"
#include "engine/render/Material.h"
#include "engine/render/Painter.h"

namespace Zorvan {

ZORVAN_DESCRIBE(Graphic) {
    ZORVAN_OPTIONAL(color, material);
    type.Field("pointerTarget", &Graphic::isPointerTarget);
}

Graphic::Graphic() : rect(&UiRect::Of(GetNode())) {}

Material* Graphic::GetMaterial() const { return material; }
void Graphic::SetMaterial(Material* value) { material = value; }

void Graphic::PaintMesh(Painter& painter, const Quads& mesh, const Texture* texture, float alpha) const {
    const Color factor = tint * Color{1, 1, 1, alpha};
    if (mesh.vertices.empty() || factor.a <= 0) return;
    painter.SetMaterial(material);
    if (factor == Color()) return painter.Draw(mesh, texture);
    // Static, so that its memory is reused by later calls. The copy is needed because the mesh is
    // const.
    static std::vector<Vertex> tinted;
    tinted = mesh.vertices;
    for (Vertex& vertex : tinted) vertex.color = vertex.color * factor;
    painter.DrawQuads(tinted, texture);
}

} // namespace Zorvan
