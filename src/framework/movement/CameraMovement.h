#pragma once

#include "framework/movement/KinematicMovement.h"

namespace Zorvan {
class Camera;
class PositionConstraint;
} // namespace Zorvan

namespace Zorvan::Runtime {

/// Lets the camera follow something, the faster the further away it is, and stops it at the bounds of the scene. In
/// free mode the camera travels straight to its target instead and says when it has arrived.
class CameraMovement : public KinematicMovement {
    ZORVAN_CLASS(CameraMovement, KinematicMovement)
public:
    Ptr<Node> target; ///< The node that the camera follows, or null.
    /// Width and height, in units, of the zone in the middle in which the target may move without being followed.
    Vec2 margin = Vec2(0);
    VoidEvent finishMoveEvent; ///< Is raised once for each arrival in free mode.

    void OnCreate() override;
    void OnLateFrame() override;
    void OnCameraRendered() override;

    /// Returns half the height of what the camera sees, in units.
    float GetZoom() const { return currentZoom; }
    void SetZoom(float value);
    /// Returns the authored zoom, or 0 until the camera has rendered its first picture.
    float GetCameraDefaultZoom() const { return defaultZoom; }
    void ResetZoom();

    bool IsFreeMode() const { return freeMode; }
    void SetFreeMode(bool value);
    virtual void PostFreeModeChanged() {}
    bool IsMovingTowardsTarget() const { return movingTowardsTarget; }

    /// Returns where the camera is going to be.
    virtual Vec3 GetNextPosition() const { return GetNode().GetPosition(); }
    /// Returns the part of a move to the target that leads out of the zone in the middle.
    Vec2 GetCameraMove(Vec2 move) const;
    virtual void ResetTarget() {}

    /// Ties the camera to a node. Pass null to set it free.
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
