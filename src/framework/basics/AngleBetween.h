#pragma once

#include <algorithm>
#include <cmath>

#include "engine/core/Math.h"

namespace Zorvan::Runtime {

/// Returns the angle between two directions in degrees, from 0 to 180. Returns 0 if one of them has the length 0.
inline float AngleBetween(Vec2 a, Vec2 b) {
    const float lengths = std::sqrt(LengthSquared(a) * LengthSquared(b));
    return lengths < 1e-15f ? 0 : std::acos(std::clamp(Dot(a, b) / lengths, -1.0f, 1.0f)) * DegreesPerRadian;
}

} // namespace Zorvan::Runtime
