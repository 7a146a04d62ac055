#pragma once

#include <vector>

#include "engine/render/Renderer.h"

namespace Zorvan {

/// A shape that consists of triangles. Each triangle is three consecutive entries of `triangles`, which are indices
/// into `vertices`.
class Mesh final : public Counted {
    ZORVAN_CLASS(Mesh, Counted)
public:
    std::vector<Vec3> vertices;
    std::vector<int> triangles;
    std::vector<Vec2> textureCoordinates;
};

/// Contains the mesh that a MeshRenderer on the same node draws.
class MeshFilter final : public Component {
    ZORVAN_CLASS(MeshFilter, Component)
public:
    const Ref<Mesh>& GetMesh() const { return mesh; }
    void SetMesh(Ref<Mesh> value);
    /// Returns a rectangle around all vertices, in local coordinates of the node.
    const Rect& GetMeshBounds() const { return bounds; }

private:
    Ref<Mesh> mesh;
    Rect bounds;
};

/// Draws a mesh with the texture and color of the material.
class MeshRenderer final : public Renderer {
    ZORVAN_CLASS(MeshRenderer, Renderer)
public:
    void Paint(Painter& painter) override;
    Rect GetBounds() const override;
};

} // namespace Zorvan
