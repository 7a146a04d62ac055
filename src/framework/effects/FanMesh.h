#pragma once

#include "framework/actors/ActorComponent.h"

namespace Zorvan {
class Mesh;
class MeshFilter;
class MeshRenderer;
} // namespace Zorvan

namespace Zorvan::Runtime {

/// Draws a flat ring around its node, or a sector of a ring, which is centered on the x axis. Used to show the range of
/// something. Color and radius can be set before the first frame.
class FanMesh : public ActorComponent {
    ZORVAN_CLASS(FanMesh, ActorComponent)
public:
    void OnCreate() override;
    void OnStart() override;

    void SetColor(const Color& value);
    /// Returns the outer radius in units.
    float GetCircleRadius() const { return radius; }
    /// Sets the outer radius in units. The ring keeps its width.
    void SetCircleRadius(float value);

    void UpdateVertex();
    /// Creates the mesh of a ring or a sector. The angle is in degrees, and `segment` is the number of straight
    /// segments. The texture covers the whole disc.
    static Ref<Mesh> CreateMesh(float radius, float innerRadius, float angle, int segment);

private:
    float radius = 6, innerRadius = 3;
    float angle = 360;
    int segment = 60;
    Color color;
    Ptr<MeshFilter> meshFilter;
    Ptr<MeshRenderer> meshRenderer;
};

} // namespace Zorvan::Runtime
