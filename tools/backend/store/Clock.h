#pragma once

#include <cstdint>

#include "engine/core/DateTime.h"

namespace Zorvan::Backend {

/// Lengths of time, in seconds.
constexpr std::int64_t Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;

// The back end reads the game's clock, which a test can set.

inline std::int64_t GetUnixMilliseconds() {
    return (DateTime::UtcNow().ticks - DateTime::UnixEpochTicks) / (DateTime::TicksPerSecond / 1000);
}
inline std::int64_t GetUnixSeconds() { return GetUnixMilliseconds() / 1000; }

} // namespace Zorvan::Backend
