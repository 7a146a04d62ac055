/*
 * Builds a flat ring or sector as a mesh and hands it to the MeshFilter, while the color goes to
 * the material of the MeshRenderer. Changing the radius rebuilds the mesh; changing the color does
 * not.
 */
#include "framework/effects/FanMesh.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "engine/render/Material.h"
#include "engine/render/MeshRenderer.h"

namespace Zorvan::Runtime {

ZORVAN_FIELDS(FanMesh, radius, innerRadius, angle, segment, color);

void FanMesh::OnCreate() {
    meshFilter = Get<MeshFilter>();
    meshRenderer = Get<MeshRenderer>();
}

void FanMesh::OnStart() {
    UpdateVertex();
    SetColor(color);
}

void FanMesh::SetColor(const Color& value) {
    color = value;
    if (meshRenderer) meshRenderer->GetMaterial().SetColor(value);
}

void FanMesh::SetCircleRadius(float value) {
    // Needs the old radius, so it runs before the assignment below. With radii 6 and 3, a new
    // radius of 8 gives an inner radius of 5, and 2 gives 0 instead of -1.
    innerRadius = std::max(value - (radius - innerRadius), 0.0f);
    radius = value;
    UpdateVertex();
}

void FanMesh::UpdateVertex() {
    if (meshFilter) meshFilter->SetMesh(CreateMesh(radius, innerRadius, angle, segment));
}

Ref<Mesh> FanMesh::CreateMesh(float radius, float innerRadius, float angle, int segment) {
    Ref<Mesh> mesh = MakeRef<Mesh>();
    const float radians = angle * RadiansPerDegree;
    for (int i = 0; i <= segment; ++i) {
        const float turn = radians / 2 - static_cast<float>(i) * radians / static_cast<float>(segment);
        const Vec3 direction(std::cos(turn), std::sin(turn), 0);
        mesh->vertices.insert(mesh->vertices.end(), {direction * radius, direction * innerRadius});
    }
    // Outer vertices have even indices and inner ones odd, so each segment joins the pairs corner,
    // corner + 1 and corner + 2, corner + 3.
    for (int corner = 0; corner < 2 * segment; corner += 2)
        mesh->triangles.insert(mesh->triangles.end(), {corner, corner + 3, corner + 1, corner + 2, corner + 3, corner});
    for (const Vec3 vertex : mesh->vertices)
        mesh->textureCoordinates.push_back(Vec2(vertex) / radius * 0.5f + Vec2(0.5f));
    return mesh;
}

} // namespace Zorvan::Runtime
