#pragma once

#include "framework/movement/KinematicMovement.h"

namespace Zorvan {
class Camera;
class PositionConstraint;
} // namespace Zorvan

namespace Zorvan::Runtime {

/// Makes the camera follow a target. The further away the target is, the faster the camera moves. It stops at the
/// bounds of the scene. In free mode, it ignores them, moves straight to the target and raises finishMoveEvent when it
/// arrives.
class CameraMovement : public KinematicMovement {
    ZORVAN_CLASS(CameraMovement, KinematicMovement)
public:
    Ptr<Node> target; ///< The node that the camera follows, or null.
    /// Width and height, in units, of the area in the center of the view in which the target can move without being
    /// followed.
    Vec2 margin = Vec2(0);
    VoidEvent finishMoveEvent; ///< Raised once for each arrival in free mode.

    void OnCreate() override;
    void OnLateFrame() override;
    void OnCameraRendered() override;

    /// Returns half the height of the visible area, in units.
    float GetZoom() const { return currentZoom; }
    void SetZoom(float value);
    /// Returns the zoom that was set in content, or 0 before the first frame was drawn.
    float GetCameraDefaultZoom() const { return defaultZoom; }
    void ResetZoom();

    bool IsFreeMode() const { return freeMode; }
    void SetFreeMode(bool value);
    virtual void PostFreeModeChanged() {}
    bool IsMovingTowardsTarget() const { return movingTowardsTarget; }

    /// Returns the position to which the camera is moving.
    virtual Vec3 GetNextPosition() const { return GetNode().GetPosition(); }
    /// Returns the given move towards the target, but with 0 for each axis on which the target is still inside
    /// `margin`.
    Vec2 GetCameraMove(Vec2 move) const;
    virtual void ResetTarget() {}

    /// Keeps the camera at the position of a node. Pass null to end this.
    void Constraint(Node* transform);
    int GetTargetDisplay() const;

private:
    bool freeMode = false;
    float freeMoveSpeedScale = 5;
    Ptr<PositionConstraint> positionConstraint;
    Ptr<Camera> cameraComponent;
    float defaultZoom = 0, currentZoom = 0;
    bool movingTowardsTarget = false;

    void MoveFreely(Vec2 way);
};

} // namespace Zorvan::Runtime
