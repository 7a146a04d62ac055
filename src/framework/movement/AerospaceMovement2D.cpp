/*
 * Runs moves and rotations as routines on the node. Each kind has its own handle, so a move and a
 * rotation can run at the same time.
 */
#include "framework/movement/AerospaceMovement2D.h"

#include "engine/core/Describe.h"
#include "framework/timers/CoFunction.h"

namespace Zorvan::Runtime {

ZORVAN_REGISTER(AerospaceMovement2D);

void AerospaceMovement2D::MoveTo(Vec2 target, float speed) {
    // Without this, the earlier routine would keep pulling the node to its old target.
    moveRoutine.Stop();
    moveRoutine = StartMoveTo(target, speed, 0.05f);
}

void AerospaceMovement2D::RotateTo(Vec2 direction, float speed) {
    rotateRoutine.Stop();
    rotateRoutine = StartRotateTo(direction, speed, 0.05f, 0.05f);
}

RoutineHandle AerospaceMovement2D::StartMoveTo(Vec2 target, float speed, float maxDistance) {
    return StartRoutine(CoFunction::MoveTo2D(&GetNode(), target, speed, maxDistance));
}

RoutineHandle AerospaceMovement2D::StartRotateTo(Vec2 target, float speed, float maxMagnitudeDelta, float maxAngle) {
    return StartRoutine(CoFunction::RotateTo2D(&GetNode(), target, speed, maxMagnitudeDelta, maxAngle, false));
}

} // namespace Zorvan::Runtime
