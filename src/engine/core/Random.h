#pragma once

#include <array>
#include <cstdint>

#include "engine/core/Math.h"

namespace Zorvan {

/// The one stream of random numbers of the process. Its state can be read and put back, and the same state gives the
/// same draws: saved runs depend on the number and the order of draws. Main thread only.
class Random {
public:
    using State = std::array<std::uint32_t, 4>;

    static void Seed(std::int32_t seed);
    static State GetState();
    static void SetState(const State& state);

    /// Returns a whole number from low up to, but not including, high. Draws nothing if high is not above low.
    static int Range(int low, int high);
    /// Returns a number from low to high, both included. Draws nothing if high is not above low.
    static float Range(float low, float high);
    /// Returns a point of the disc with radius 1, where all places are as likely.
    static Vec2 InUnitDisc();
    /// Returns a point of the ball with radius 1, where all places are as likely.
    static Vec3 InUnitBall();
};

} // namespace Zorvan
