#pragma once

#include <array>
#include <cstdint>

#include "engine/core/Math.h"

namespace Zorvan {

/// The random number generator of the game. The same state always gives the same numbers. A saved run contains the
/// state, so it always continues in the same way, as long as the game takes the numbers in the same order. Main thread
/// only.
class Random {
public:
    using State = std::array<std::uint32_t, 4>;

    static void Seed(std::int32_t seed);
    static State GetState();
    static void SetState(const State& state);

    /// Returns a random integer from `low` to `high` - 1. If `high` is not above `low`, returns `low` and leaves the
    /// state unchanged.
    static int Range(int low, int high);
    /// Returns a random number from `low` to `high`, both included. If `high` is not above `low`, returns `low` and
    /// leaves the state unchanged.
    static float Range(float low, float high);
    /// Returns a random point in a disc with radius 1 around zero. All points are equally likely.
    static Vec2 InUnitDisc();
    /// Returns a random point in a ball with radius 1 around zero. All points are equally likely.
    static Vec3 InUnitBall();
};

} // namespace Zorvan
