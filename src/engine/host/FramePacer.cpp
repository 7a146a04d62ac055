#include "engine/host/FramePacer.h"

#include <algorithm>

namespace Zorvan {

FramePacer::Clock::time_point FramePacer::Next(Clock::time_point now, int targetRate, int displayRate) {
    int rate = targetRate;
    if (rate <= 0) rate = displayRate > 0 ? displayRate + displayRate / 20 : UnknownDisplayRate;
    // Adds to the previous due time and not to `now`, because otherwise small delays would add up and lower the rate.
    due = std::max(due + std::chrono::nanoseconds(1'000'000'000 / rate), now);
    return due;
}

} // namespace Zorvan
