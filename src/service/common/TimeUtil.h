#pragma once

#include <chrono>
#include <cstdint>
#include <string>
#include <utility>

#include "engine/core/DateTime.h"
#include "engine/platform/Culture.h"

namespace Quorlimend::Utils {

/// The units in which TimeUtil expresses a time span. Invalid is for a span of zero or less.
enum class TimeUnit : std::int32_t { Invalid, Millsecond, Second, Minute, Hour, Day, Week, Month, Year };

/// A time span in ticks of 100 nanoseconds. std::chrono::seconds and longer units convert to it implicitly.
using TimeSpan = std::chrono::duration<std::int64_t, std::ratio<1, Zorvan::DateTime::TicksPerSecond>>;

/// Calculates with dates in the device's local time, and describes time spans in short texts.
///
/// Conversions to and from Unix seconds always use the UTC offset that the device's time zone had on 1 January 1970.
/// They ignore summer time and later changes of the offset. Stored values, ages and play days rely on this.
class TimeUtil {
public:
    using DateTime = Zorvan::DateTime;

    /// The culture whose format is used for times in the log.
    static const Zorvan::Culture EnCultureInfo;

    /// Returns the Unix seconds of a local time.
    static std::int64_t Unix(DateTime dateTime);
    /// Returns the local time for Unix seconds. Throws a std::out_of_range if there is no such date.
    static DateTime ToDateTime(std::int64_t unixSeconds);

    /// Returns the date that is dayIndex days after 1 January 2000. The identity check numbers days in this way.
    static DateTime Add2000_01_01Day(std::int32_t dayIndex);
    /// Returns the number of days from 1 January 2000 to the given time.
    static std::int32_t Subtract2000_01_01Day(DateTime dateTime);
    static std::int32_t Subtract2000_01_01Day(std::int64_t unixSeconds);

    /// Whether the time lies between 22:00 and 07:59. The game never calls this.
    static bool AtNight(DateTime dateTime);
    /// Returns midnight at the start of the day. The game never calls this.
    static DateTime StartOfDay(DateTime theDate);
    /// Returns the last tick (100 nanoseconds) of the day. The game never calls this.
    static DateTime EndOfDay(DateTime theDate);

    /// Returns the span as a whole number of days, hours or minutes, rounded down. Uses the largest unit that gives at
    /// least 1. A span of less than a minute counts as one minute.
    static std::pair<TimeUnit, std::int32_t> GetTimeMaxUnitFromDay2Minute(std::int32_t resetSeconds);
    static std::pair<TimeUnit, std::int32_t> GetTimeMaxUnitFromDay2Minute(TimeSpan timeSpan);
    /// Returns the span as text with a single unit, such as "2小时" (2 hours). The game never calls this.
    static std::string GetTimeMaxUnitFromDay2MinuteStr(std::int64_t resetSeconds);
    static std::string GetUnitStr(std::pair<TimeUnit, std::int32_t> unixDat);

    /// Returns the number of years in a span as text, such as "18". The game never calls this.
    static std::string ToReadableAgeString(TimeSpan span);
    /// Returns days, hours and minutes as text in the player's language, such as "1小时1分钟" (1 hour 1 minute). A span
    /// below a minute is given in seconds.
    static std::string ToReadableString(TimeSpan span);
};

} // namespace Quorlimend::Utils

/// Makes TimeUnit and TimeUtil available in the namespace of the service core.
namespace Quorlimend::Services::Core::Libs {
using Utils::TimeUnit;
using Utils::TimeUtil;
} // namespace Quorlimend::Services::Core::Libs
