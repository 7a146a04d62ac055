#include "engine/host/FramePacer.h"

#include <algorithm>

namespace Zorvan {

FramePacer::Clock::time_point FramePacer::Next(Clock::time_point now, int targetRate, int displayRate) {
    int rate = targetRate;
    if (rate <= 0) rate = displayRate > 0 ? displayRate + displayRate / 20 : UnknownDisplayRate;
    // Counted from the moment that was due, or each frame would begin a little later than the display shows it.
    due = std::max(due + std::chrono::nanoseconds(1'000'000'000 / rate), now);
    return due;
}

} // namespace Zorvan
