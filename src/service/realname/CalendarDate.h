#pragma once

#include <cstdint>
#include <optional>
#include <string_view>

#include "engine/core/DateTime.h"

namespace Quorlimend::RealName {

/// Makes dates out of what players, files and servers supply. Each operation returns nothing for a date that the
/// calendar does not have, such as 30 February.
class CalendarDate {
public:
    using DateTime = Zorvan::DateTime;

    static std::optional<DateTime> FromParts(std::int64_t year, std::int64_t month, std::int64_t day);
    /// Reads three whole numbers.
    static std::optional<DateTime> FromTexts(std::string_view year, std::string_view month, std::string_view day);
    /// Reads year, month and day as the form joins them: "2010/5/1".
    static std::optional<DateTime> Parse(std::string_view text);
    /// Whether a text has the three parts that Parse looks for, whatever stands in them.
    static bool HasThreeParts(std::string_view text);
    /// Converts to local time, as TimeUtil does.
    static std::optional<DateTime> FromUnix(std::int64_t seconds);

    /// Returns midnight of the same day in an earlier year. 29 February becomes the 28th where it must.
    static std::optional<DateTime> YearsBefore(DateTime time, int years);
};

} // namespace Quorlimend::RealName
