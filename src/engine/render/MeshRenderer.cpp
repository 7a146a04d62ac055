/*
 * Checks a mesh when it is assigned to a MeshFilter, and draws it through the filter on the same
 * node. SetMesh does the checking and measuring once, so that Paint and GetBounds can rely on the
 * result in each frame. A mesh whose lists change afterwards must be set again.
 */
#include "engine/render/MeshRenderer.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/render/Painter.h"

namespace Zorvan {

ZORVAN_FIELDS(Mesh, vertices, triangles, textureCoordinates);
ZORVAN_DESCRIBE(MeshFilter) { type.Property("mesh", &MeshFilter::GetMesh, &MeshFilter::SetMesh); }
ZORVAN_REGISTER(MeshRenderer);

void MeshFilter::SetMesh(Ref<Mesh> value) {
    mesh = std::move(value);
    bounds = Rect();
    if (!mesh) return;
    // Painter::DrawTriangles uses the indices without checking them, so one bad index rejects the
    // whole mesh. With 4 vertices, the valid indices are 0 to 3.
    const auto isMissing = [&](int corner) { return corner < 0 || corner >= std::ssize(mesh->vertices); };
    if (const auto wrong = std::ranges::find_if(mesh->triangles, isMissing); wrong != mesh->triangles.end()) {
        Log::Error(GetNode().GetPath(), ": mesh: a triangle names the vertex ", *wrong, ", but there are ",
                   mesh->vertices.size());
        mesh = nullptr;
        return;
    }
    if (mesh->vertices.empty()) return;
    Vec2 low(mesh->vertices[0]), high = low;
    for (const Vec3& vertex : mesh->vertices) {
        low = glm::min(low, Vec2(vertex));
        high = glm::max(high, Vec2(vertex));
    }
    bounds = {low.x, low.y, high.x - low.x, high.y - low.y};
}

void MeshRenderer::Paint(Painter& painter) {
    // Static, so that the memory is reused by later calls and by other renderers.
    static std::vector<Vertex> vertices;
    const Mesh& mesh = *Get<MeshFilter>()->GetMesh();
    vertices.resize(mesh.vertices.size());
    // Vertices beyond the end of the texture coordinates get (0, 0).
    for (std::size_t i = 0; i < vertices.size(); ++i)
        vertices[i] = {Vec2(mesh.vertices[i]),
                       i < mesh.textureCoordinates.size() ? mesh.textureCoordinates[i] : Vec2(0), Color()};
    painter.SetTransform(GetNode().GetMatrix());
    painter.DrawTriangles(vertices, mesh.triangles, GetMaterialInUse() ? GetMaterialInUse()->GetTexture() : nullptr);
}

Rect MeshRenderer::GetBounds() const {
    const auto* filter = Get<MeshFilter>();
    return filter && filter->GetMesh() ? BoundsOf(GetNode().GetMatrix(), filter->GetMeshBounds()) : Nowhere;
}

} // namespace Zorvan
