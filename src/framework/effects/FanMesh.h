#pragma once

#include "framework/actors/ActorComponent.h"

namespace Zorvan {
class Mesh;
class MeshFilter;
class MeshRenderer;
} // namespace Zorvan

namespace Zorvan::Runtime {

/// A flat ring, or a piece of one, around its node; it opens to the right. Shows the reach of something. It may be
/// given its colour and radius before it appears.
class FanMesh : public ActorComponent {
    ZORVAN_CLASS(FanMesh, ActorComponent)
public:
    void OnCreate() override;
    void OnStart() override;

    void SetColor(const Color& value);
    /// The outer radius; the ring keeps its width.
    float GetCircleRadius() const { return radius; }
    void SetCircleRadius(float value);

    void UpdateVertex();
    /// The angle is in degrees. The texture covers the full disc.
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
