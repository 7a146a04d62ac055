/*
 * Starts the movements of CoFunction on the actor's own node. The actor itself runs these
 * routines, so calling StopAllRoutines on it ends them too.
 */
#include "framework/actors/Actor.h"

#include "engine/core/Describe.h"
#include "framework/timers/CoFunction.h"

namespace Zorvan::Runtime {

ZORVAN_REGISTER(Actor);

RoutineHandle Actor::MoveTo2D(Vec2 target, float speed, float maxDistance) {
    return StartRoutine(CoFunction::MoveTo2D(&GetNode(), target, speed, maxDistance));
}

RoutineHandle Actor::RotateTo2D(Vec2 direction, float speed, float maxMagnitudeDelta, float maxAngle) {
    return StartRoutine(CoFunction::RotateTo2D(&GetNode(), direction, speed, maxMagnitudeDelta, maxAngle, false));
}

} // namespace Zorvan::Runtime
