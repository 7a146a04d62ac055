#pragma once

#include "framework/actors/ActorComponent.h"

namespace Zorvan::Runtime {

/// A line between two points in the world. If it gets longer than maxLength, its node is destroyed.
class LineComponent : public ActorComponent {
    ZORVAN_CLASS(LineComponent, ActorComponent)
public:
    float maxLength = 100; ///< In units.

    void OnFrame() override;

    virtual Vec3 GetStartPosition() { return startPosition; }
    virtual Vec3 GetTargetPosition() { return targetPosition; }
    void SetStartPosition(Vec3 value) { startPosition = value; }
    void SetTargetPosition(Vec3 value) { targetPosition = value; }
    /// Returns how far the center of the line is moved sideways, in units.
    virtual float GetCenter() const { return 0; }
    /// Returns the width of the line in units.
    virtual float GetWidth() const { return 0; }

    float GetLength() { return Length(GetTargetPosition() - GetStartPosition()); }

protected:
    Vec3 startPosition = Vec3(0), targetPosition = Vec3(0);
};

/// A line between two nodes. If a node is destroyed, its end of the line stays at the last position.
class TargetLineComponent : public LineComponent {
    ZORVAN_CLASS(TargetLineComponent, LineComponent)
public:
    Vec3 GetStartPosition() override;
    Vec3 GetTargetPosition() override;

    void SetStart(Node* value);
    Node* GetTarget() const { return target; }
    void SetTarget(Node* value);

private:
    Ptr<Node> start, target;
};

} // namespace Zorvan::Runtime
