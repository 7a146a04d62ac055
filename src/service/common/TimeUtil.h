#pragma once

#include <chrono>
#include <cstdint>
#include <string>
#include <utility>

#include "engine/core/DateTime.h"
#include "engine/platform/Culture.h"

namespace Quorlimend::Utils {

/// The units in which TimeUtil tells a span of time. A span that is not positive has the unit Invalid.
enum class TimeUnit : std::int32_t { Invalid, Millsecond, Second, Minute, Hour, Day, Week, Month, Year };

/// A length of time in ticks of 100 nanoseconds; std::chrono::seconds and longer units turn into it by themselves.
using TimeSpan = std::chrono::duration<std::int64_t, std::ratio<1, Zorvan::DateTime::TicksPerSecond>>;

/// Calendar arithmetic on the local time of the device, and short texts for spans of time.
///
/// Unix seconds are converted with the offset that the time zone had on 1 January 1970, summer or winter, today or
/// then. Stored values, ages and play days are counted that way.
class TimeUtil {
public:
    using DateTime = Zorvan::DateTime;

    /// The culture in which times are written into the log.
    static const Zorvan::Culture EnCultureInfo;

    /// The seconds from 1970 to a local time, and the way back. A number that no date stands for throws a
    /// std::out_of_range.
    static std::int64_t Unix(DateTime dateTime);
    static DateTime ToDateTime(std::int64_t unixSeconds);

    /// Days are counted from 1 January 2000, which is day 0: play time is stored by that number.
    static DateTime Add2000_01_01Day(std::int32_t dayIndex);
    static std::int32_t Subtract2000_01_01Day(DateTime dateTime);
    static std::int32_t Subtract2000_01_01Day(std::int64_t unixSeconds);

    /// From 22:00 to 07:59.
    static bool AtNight(DateTime dateTime);
    static DateTime StartOfDay(DateTime theDate);
    /// The last tick of the day.
    static DateTime EndOfDay(DateTime theDate);

    /// The span in its largest unit, from days down to minutes, cut and not rounded. Less than a minute counts as one.
    static std::pair<TimeUnit, std::int32_t> GetTimeMaxUnitFromDay2Minute(std::int32_t resetSeconds);
    static std::pair<TimeUnit, std::int32_t> GetTimeMaxUnitFromDay2Minute(TimeSpan timeSpan);
    /// Returns the span in its largest unit as a text: "2小时".
    static std::string GetTimeMaxUnitFromDay2MinuteStr(std::int64_t resetSeconds);
    static std::string GetUnitStr(std::pair<TimeUnit, std::int32_t> unixDat);

    /// The number of years in a span: "18".
    static std::string ToReadableAgeString(TimeSpan span);
    /// Days, hours and minutes, or seconds when the span is shorter, in the player's language: "1小时1分钟".
    static std::string ToReadableString(TimeSpan span);
};

} // namespace Quorlimend::Utils

/// The service core calls the same functions by these names.
namespace Quorlimend::Services::Core::Libs {
using Utils::TimeUnit;
using Utils::TimeUtil;
} // namespace Quorlimend::Services::Core::Libs
