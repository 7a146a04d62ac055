#pragma once

#include "engine/core/DateTime.h"

namespace Zorvan {

/// The time zone that this machine is set to.
class TimeZone {
public:
    /// How far its clocks are ahead of UTC at a moment, in seconds. The answer changes with summer time and over the
    /// years.
    static int GetOffset(const DateTime& utc);
    /// The offset, in seconds, at a moment that is given in local time.
    static int GetOffsetAtLocal(const DateTime& local);

    static DateTime ToLocal(const DateTime& utc) { return {utc.ticks + GetOffset(utc) * DateTime::TicksPerSecond}; }
    static DateTime ToUtc(const DateTime& local) {
        return {local.ticks - GetOffsetAtLocal(local) * DateTime::TicksPerSecond};
    }
};

} // namespace Zorvan
