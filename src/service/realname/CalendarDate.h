#pragma once

#include <cstdint>
#include <optional>
#include <string_view>

#include "engine/core/DateTime.h"

namespace Quorlimend::RealName {

/// Creates dates from values that players, files and servers supply. Each function returns std::nullopt if there is no
/// such date, for example 30 February.
class CalendarDate {
public:
    using DateTime = Zorvan::DateTime;

    static std::optional<DateTime> FromParts(std::int64_t year, std::int64_t month, std::int64_t day);
    /// Reads the year, the month and the day from texts.
    static std::optional<DateTime> FromTexts(std::string_view year, std::string_view month, std::string_view day);
    /// Reads a date with slashes, such as "2010/5/1", as the form for personal details writes it.
    static std::optional<DateTime> Parse(std::string_view text);
    /// Whether the text consists of three parts with slashes in between. The parts themselves are not checked.
    static bool HasThreeParts(std::string_view text);
    /// Converts Unix seconds to local time, like TimeUtil::ToDateTime. Returns std::nullopt if there is no such date.
    static std::optional<DateTime> FromUnix(std::int64_t seconds);

    /// Returns the start of the same calendar day some years earlier. If the earlier year has no 29 February, returns
    /// 28 February.
    static std::optional<DateTime> YearsBefore(DateTime time, int years);
};

} // namespace Quorlimend::RealName
