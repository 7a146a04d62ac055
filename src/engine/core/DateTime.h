#pragma once

#include <compare>
#include <cstdint>
#include <string>
#include <string_view>

namespace Zorvan {

/// A date and time of day without a time zone, stored in ticks of 100 nanoseconds since the start of the year 1.
struct DateTime {
    static constexpr std::int64_t TicksPerSecond = 10'000'000;
    static constexpr std::int64_t TicksPerDay = TicksPerSecond * 86'400;
    static constexpr std::int64_t UnixEpochTicks = 621'355'968'000'000'000;
    static constexpr std::int64_t MaxTicks = 3'155'378'975'999'999'999;

    struct Parts {
        int year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0;
        /// The time since the last full second, in ticks.
        int fraction = 0;
    };

    std::int64_t ticks = 0;

    static DateTime FromParts(const Parts& parts);
    static DateTime UtcNow();
    static DateTime Now();
    /// Makes UtcNow and Now continue from the given time instead of following the system clock. Only tests need this.
    /// Any thread may call it.
    static void SetUtcNow(DateTime utc);
    /// Makes UtcNow and Now read the system clock again.
    static void UseRealClock();

    Parts GetParts() const;
    /// Returns the day of the week, from 0 for Sunday to 6 for Saturday.
    int GetDayOfWeek() const { return static_cast<int>((ticks / TicksPerDay + 1) % 7); }
    DateTime GetDate() const { return {ticks - ticks % TicksPerDay}; }
    DateTime AddSeconds(double seconds) const { return {ticks + static_cast<std::int64_t>(seconds * TicksPerSecond)}; }

    /// Returns the date and time as text. The pattern may contain yyyy, MM, dd, HH, mm, ss and literal characters.
    std::string ToString(std::string_view pattern) const;

    auto operator<=>(const DateTime&) const = default;
};

} // namespace Zorvan
