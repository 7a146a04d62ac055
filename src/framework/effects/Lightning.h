#pragma once

#include <vector>

#include "framework/effects/LineComponent.h"

namespace Zorvan {
class LineRenderer;
}

namespace Zorvan::Runtime {

class ChildCollision;

/// A line that looks like lightning. Several times per second it gets a new random shape. In between, only its ends
/// follow their nodes.
class Lightning : public TargetLineComponent {
    ZORVAN_CLASS(Lightning, TargetLineComponent)
public:
    /// The line is divided into smaller parts until their middle can be moved aside by less than this, in units. Must
    /// be above 0.
    float vertexDistance = 1;
    /// How far the middle of the line can move aside: tremble * trembleScale * length, but at most maxTremble, in
    /// units.
    float tremble = 1, trembleScale = 1, maxTremble = 10;
    float trembleSpeed = 10;  ///< New shapes per second.
    float lightningWidth = 1; ///< In units.

    void OnCreate() override;
    /// Restarts the routine that changes the shape, because the routine ends when the line goes back to its pool.
    void OnEnable() override;
    void OnStart() override;
    void OnFrame() override;

    float GetWidth() const override { return lightningWidth; }

    /// If value is true, the line gets new shapes regularly. If false, it is straight.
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
