/*
 * Moves the camera towards its target late in each frame, either with collision casts or, in free
 * mode, without them. It also remembers the first zoom that was rendered, so that ResetZoom can
 * return to it.
 */
#include "framework/movement/CameraMovement.h"

#include "engine/core/Describe.h"
#include "engine/render/Camera.h"
#include "engine/render/PositionConstraint.h"
#include "framework/basics/TransformExtention.h"

namespace Zorvan::Runtime {

ZORVAN_FIELDS(CameraMovement, freeMode, freeMoveSpeedScale, target, margin);

void CameraMovement::OnCreate() {
    KinematicMovement::OnCreate();
    cameraComponent = Get<Camera>();
    positionConstraint = Get<PositionConstraint>();
}

void CameraMovement::OnCameraRendered() {
    if (defaultZoom < 0.01f) defaultZoom = cameraComponent->orthographicSize;
}

void CameraMovement::SetZoom(float value) {
    currentZoom = value;
    cameraComponent->orthographicSize = value;
}

void CameraMovement::ResetZoom() {
    if (defaultZoom > 0.01f) SetZoom(defaultZoom);
}

void CameraMovement::SetFreeMode(bool value) {
    if (freeMode == value) return;
    freeMode = value;
    PostFreeModeChanged();
}

void CameraMovement::OnLateFrame() {
    if (!target) return;
    const Vec2 way = TransformExtention::Position2D(*target) - TransformExtention::Position2D(GetNode());
    if (freeMode)
        MoveFreely(way);
    else
        Move2D(GetCameraMove(way), Length(way) * GetSpeed());
}

void CameraMovement::MoveFreely(Vec2 way) {
    // Closer than 0.01 units counts as arrived. The flag then limits the event to one per arrival.
    if (LengthSquared(way) > 0.0001f) {
        movingTowardsTarget = true;
        // The qualified call bypasses the override in KinematicMovement, whose casts would stop
        // the camera at obstacles.
        TranslateMovement::StepMove2D(TransformExtention::Position2D(*target), GetSpeed() * freeMoveSpeedScale);
    } else if (movingTowardsTarget) {
        finishMoveEvent.Invoke();
        movingTowardsTarget = false;
    }
}

Vec2 CameraMovement::GetCameraMove(Vec2 move) const {
    if (freeMode) return move;
    // `ahead` is twice the distance to the target, because the margin is the full width of the area, half of it on each
    // side.
    const Vec2 ahead = TransformExtention::Position2D(*target) + move - TransformExtention::Position2D(GetNode());
    // With a margin of 4, a target 1.5 units away gives 3, which is below 4, so the axis stays
    // still. At 3 units it gives 6, and the camera follows.
    for (int axis = 0; axis < 2; ++axis)
        if ((move[axis] > 0 && ahead[axis] < margin[axis]) || (move[axis] < 0 && ahead[axis] > -margin[axis]))
            move[axis] = 0;
    return move;
}

void CameraMovement::Constraint(Node* transform) {
    if (!positionConstraint) return;
    if (transform)
        positionConstraint->SetSource(0, {transform});
    else
        positionConstraint->RemoveSource(0);
    positionConstraint->isActive = transform != nullptr;
}

int CameraMovement::GetTargetDisplay() const { return cameraComponent->targetDisplay; }

} // namespace Zorvan::Runtime
