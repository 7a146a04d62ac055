#pragma once

#include <compare>
#include <string>
#include <string_view>

#include "engine/core/DateTime.h"

namespace Zorvan {

/// A local date and time together with its offset from UTC, as servers send it. Two values are equal if they are the
/// same moment.
struct DateTimeOffset {
    DateTime local;
    int offsetMinutes = 0;

    static DateTimeOffset FromUtc(DateTime utc) { return {utc, 0}; }
    DateTime GetUtc() const { return {local.ticks - offsetMinutes * 60 * DateTime::TicksPerSecond}; }

    /// Returns the time in ISO 8601: "2024-03-01T08:30:00.25+08:00".
    std::string ToString() const;
    /// Parses a time in ISO 8601. A time without an offset is taken as UTC. Returns false and leaves the value
    /// unchanged if the text is no valid time.
    static bool TryParse(std::string_view text, DateTimeOffset& value);

    bool operator==(const DateTimeOffset& other) const { return GetUtc() == other.GetUtc(); }
    std::strong_ordering operator<=>(const DateTimeOffset& other) const { return GetUtc() <=> other.GetUtc(); }
};

} // namespace Zorvan
