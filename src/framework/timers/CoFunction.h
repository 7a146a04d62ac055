#pragma once

#include "engine/scene/Component.h"

/// Makes routines that move and turn a node step by step. Whoever wants one starts it on a component.
namespace Zorvan::Runtime::CoFunction {

/// Moves a node to a point of the plane, with so many units a second, until it is within maxDistance. The node ends up
/// at depth 0.
Routine MoveTo2D(Ptr<Node> transform, Vec2 target, float speed, float maxDistance);

/// Moves a node evenly from one point to another, in so many seconds. The last step may end a little short.
Routine MoveTo(Ptr<Node> transform, Vec3 begin, Vec3 end, float duration, Space space);

/// Turns the node's right side towards a direction, with the speed in radians a second, and keeps it there until the
/// routine is stopped. It ends at once when the node looks that way already, but for maxAngle degrees.
Routine RotateTo2D(Ptr<Node> transform, Vec2 direction, float speed, float maxMagnitudeDelta, float maxAngle,
                   bool mirror);

} // namespace Zorvan::Runtime::CoFunction
