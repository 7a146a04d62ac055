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
    Ptr<Node> target;
    /// Width and height of the zone in the middle in which the target may move without being followed.
    Vec2 margin = Vec2(0);

    void OnCreate() override;
    void OnLateFrame() override;
    void OnCameraRendered() override;

    /// Half the height of what the camera sees.
    float GetZoom() const { return currentZoom; }
    void SetZoom(float value);
    /// The authored zoom, known once the camera has drawn its first picture.
    float GetCameraDefaultZoom() const { return defaultZoom; }
    void ResetZoom();

    bool IsFreeMode() const { return freeMode; }
    void SetFreeMode(bool value);
    virtual void PostFreeModeChanged() {}
    bool IsMovingTowardsTarget() const { return movingTowardsTarget; }
    /// Raised once for each arrival in free mode.
    VoidEvent& GetOnFinishMove() { return finishMoveEvent; }
    void SetOnFinishMove(VoidEvent value) { finishMoveEvent = std::move(value); }

    /// Where the camera is going to be.
    virtual Vec3 GetNextPosition() const { return GetNode().GetPosition(); }
    /// The part of the way to the target that leads out of the zone in the middle.
    Vec2 GetCameraMove(Vec2 move) const;
    virtual void ResetTarget() {}

    /// Ties the camera to a node; none sets it free.
    void Constraint(Node* transform);
    int GetTargetDisplay() const;

private:
    bool freeMode = false;
    float freeMoveSpeedScale = 5;
    Ptr<PositionConstraint> positionConstraint;
    Ptr<Camera> cameraComponent;
    VoidEvent finishMoveEvent;
    float defaultZoom = 0, currentZoom = 0;
    bool movingTowardsTarget = false;

    void MoveFreely(Vec2 way);
};

/// A mark for the node that holds a camera at a distance.
class CameraBoom : public ActorComponent {
    ZORVAN_CLASS(CameraBoom, ActorComponent)
};

} // namespace Zorvan::Runtime
