/*
 * Takes the offset from the tm_gmtoff field that the C library fills in, using localtime_r for a
 * UTC time and mktime for a local one.
 */
#include "engine/platform/TimeZone.h"

#include <ctime>

namespace Zorvan {

int TimeZone::GetOffset(const DateTime& utc) {
    const auto seconds = static_cast<std::time_t>((utc.ticks - DateTime::UnixEpochTicks) / DateTime::TicksPerSecond);
    std::tm local{};
    localtime_r(&seconds, &local);
    return static_cast<int>(local.tm_gmtoff);
}

int TimeZone::GetOffsetAtLocal(const DateTime& local) {
    const DateTime::Parts parts = local.GetParts();
    std::tm wall{};
    wall.tm_year = parts.year - 1900;
    wall.tm_mon = parts.month - 1;
    wall.tm_mday = parts.day;
    wall.tm_hour = parts.hour;
    wall.tm_min = parts.minute;
    wall.tm_sec = parts.second;
    // With -1, mktime itself finds out whether summer time applies; 0 would claim standard time
    // even in summer.
    wall.tm_isdst = -1;
    std::mktime(&wall);
    return static_cast<int>(wall.tm_gmtoff);
}

} // namespace Zorvan
