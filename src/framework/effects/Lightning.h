#pragma once

#include <vector>

#include "framework/effects/LineComponent.h"

namespace Zorvan {
class LineRenderer;
}

namespace Zorvan::Runtime {

class ChildCollision;

/// A line that strikes like a bolt: several times a second it gets a new jagged shape. Between the shapes only its ends
/// follow their nodes.
class Lightning : public TargetLineComponent {
    ZORVAN_CLASS(Lightning, TargetLineComponent)
public:
    /// Pieces that are thrown aside by less than this are not split further. Must be above 0.
    float vertexDistance = 1;
    /// How far the middle may be thrown aside: a share of the length, up to a limit.
    float tremble = 1, trembleScale = 1, maxTremble = 10;
    /// New shapes a second.
    float trembleSpeed = 10;
    float lightningWidth = 1;

    void OnCreate() override;
    /// One that comes back from a pool begins anew: its routine has ended while it was away.
    void OnEnable() override;
    void OnStart() override;
    void OnFrame() override;

    float GetWidth() const override { return lightningWidth; }

    /// Whether it gets new shapes; without, it is straight.
    void SetTrembleAnimation(bool value);
    /// Gives it a new shape.
    void TrembleAnimation();

    const std::vector<Vec3>& GetLineVertexList() const { return lineVertexList; }

private:
    Ptr<LineRenderer> line;
    Ptr<ChildCollision> collider;
    std::vector<Vec3> lineVertexList;
    bool trembleAnimation = true;
    RoutineHandle trembleRoutine;

    void CollectVertex(Vec3 from, Vec3 to, float amplitude);
};

} // namespace Zorvan::Runtime
