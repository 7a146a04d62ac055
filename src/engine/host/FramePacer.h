#pragma once

#include <chrono>

namespace Zorvan {

/// Decides when the next frame begins, so that the main loop can sleep until then. If the game has set no frame rate,
/// frames are due slightly more often than the display refreshes, so that vertical synchronisation sets the pace.
class FramePacer {
public:
    using Clock = std::chrono::steady_clock;

    /// The frames per second that are assumed if the rate of the display is unknown.
    static constexpr int UnknownDisplayRate = 120;

    /// Returns the time at which the next frame is due. Call it at the end of each frame. Both rates are in frames per
    /// second. If `targetRate` is 0, the frames follow the display. If `displayRate` is 0, too, UnknownDisplayRate is
    /// assumed.
    Clock::time_point Next(Clock::time_point now, int targetRate, int displayRate);

private:
    Clock::time_point due;
};

} // namespace Zorvan
