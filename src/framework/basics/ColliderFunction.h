#pragma once

#include "engine/core/Math.h"

namespace Zorvan {
class Collider;
}

namespace Zorvan::Runtime::ColliderFunction {

/// Returns the direction in which something bounces off a collider that it flies into, or zero if it misses it.
Vec2 ReflectDirection(Vec2 start, Vec2 direction, const Collider& target);

} // namespace Zorvan::Runtime::ColliderFunction
