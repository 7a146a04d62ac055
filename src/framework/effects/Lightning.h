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
    /// Pieces that are thrown aside by fewer units than this are not split further. It must be above 0.
    float vertexDistance = 1;
    /// How far the middle may be thrown aside: the share of the length that these two make together, up to a limit in
    /// units.
    float tremble = 1, trembleScale = 1, maxTremble = 10;
    float trembleSpeed = 10;  ///< New shapes a second.
    float lightningWidth = 1; ///< In units.

    void OnCreate() override;
    /// Begins anew when the line comes back from a pool, since its routine has ended while it was away.
    void OnEnable() override;
    void OnStart() override;
    void OnFrame() override;

    float GetWidth() const override { return lightningWidth; }

    /// Sets whether the line gets new shapes. Otherwise it is straight.
    void SetTrembleAnimation(bool value);
    /// Gives the line a new shape.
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
