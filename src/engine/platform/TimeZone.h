#pragma once

#include "engine/core/DateTime.h"

namespace Zorvan {

/// The time zone of this machine.
class TimeZone {
public:
    /// Returns how many seconds local time is ahead of UTC at the given time. This depends on the date because of
    /// summer time.
    static int GetOffset(const DateTime& utc);
    /// Returns the same as GetOffset, but for a time that is given as local time.
    static int GetOffsetAtLocal(const DateTime& local);

    static DateTime ToLocal(const DateTime& utc) { return {utc.ticks + GetOffset(utc) * DateTime::TicksPerSecond}; }
    static DateTime ToUtc(const DateTime& local) {
        return {local.ticks - GetOffsetAtLocal(local) * DateTime::TicksPerSecond};
    }
};

} // namespace Zorvan
