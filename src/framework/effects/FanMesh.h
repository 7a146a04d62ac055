#pragma once

#include "framework/actors/ActorComponent.h"

namespace Zorvan {
class Mesh;
class MeshFilter;
class MeshRenderer;
} // namespace Zorvan

namespace Zorvan::Runtime {

/// A flat ring, or a piece of one, around its node. It opens to the right, and shows the reach of something. It may be
/// given its color and radius before it appears.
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
    /// Makes the mesh of a ring. The angle is in degrees, and the texture covers the full disc.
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
