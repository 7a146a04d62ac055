#pragma once

#include <compare>
#include <string>
#include <string_view>

#include "engine/core/DateTime.h"

namespace Zorvan {

/// A date and time of day as a clock somewhere shows it, with that clock's distance from UTC. This is how servers send
/// times. Two are equal when they are the same moment.
struct DateTimeOffset {
    DateTime local;
    int offsetMinutes = 0;

    static DateTimeOffset FromUtc(DateTime utc) { return {utc, 0}; }
    DateTime GetUtc() const { return {local.ticks - offsetMinutes * 60 * DateTime::TicksPerSecond}; }

    /// ISO 8601: "2024-03-01T08:30:00.25+08:00". A text without an offset is taken as UTC.
    std::string ToString() const;
    /// False, with the value untouched, for a text that is no such time.
    static bool TryParse(std::string_view text, DateTimeOffset& value);

    bool operator==(const DateTimeOffset& other) const { return GetUtc() == other.GetUtc(); }
    std::strong_ordering operator<=>(const DateTimeOffset& other) const { return GetUtc() <=> other.GetUtc(); }
};

} // namespace Zorvan
