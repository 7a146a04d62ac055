#pragma once

#include <chrono>

namespace Zorvan {

/// Says when the next frame is due, so that the main loop never spins: at the rate that the game asks for, or else a
/// little faster than the display, whose own wait then sets the pace where there is one.
class FramePacer {
public:
    using Clock = std::chrono::steady_clock;

    /// Frames a second for a display that does not tell its rate.
    static constexpr int UnknownDisplayRate = 120;

    /// Call it at the end of a frame. Both rates are frames a second, 0 for none.
    Clock::time_point Next(Clock::time_point now, int targetRate, int displayRate);

private:
    Clock::time_point due;
};

} // namespace Zorvan
