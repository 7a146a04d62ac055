#pragma once

#include "engine/core/Math.h"

namespace Zorvan {
class Collider;
}

namespace Zorvan::Runtime::ColliderFunction {

/// Returns the direction in which an object bounces off a collider, or (0, 0) if it does not hit the collider.
Vec2 ReflectDirection(Vec2 start, Vec2 direction, const Collider& target);

} // namespace Zorvan::Runtime::ColliderFunction
