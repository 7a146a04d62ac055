#pragma once

#include "engine/scene/Component.h"

/// Routines that move or turn a node step by step. Start them with Component::StartRoutine.
namespace Zorvan::Runtime::CoFunction {

/// Moves a node towards a point until it is at most maxDistance away. The speed is in units per second. Sets z of the
/// node to 0.
Routine MoveTo2D(Ptr<Node> transform, Vec2 target, float speed, float maxDistance);

/// Moves a node from one point to another at constant speed. The duration is in seconds. The node may stop slightly
/// before the end.
Routine MoveTo(Ptr<Node> transform, Vec3 begin, Vec3 end, float duration, Space space);

/// Turns the x axis of a node towards a direction, and keeps it there until the routine is stopped. The speed is in
/// radians per second. If the axis is already within maxAngle degrees of the direction, ends at once.
Routine RotateTo2D(Ptr<Node> transform, Vec2 direction, float speed, float maxMagnitudeDelta, float maxAngle,
                   bool mirror);

} // namespace Zorvan::Runtime::CoFunction
