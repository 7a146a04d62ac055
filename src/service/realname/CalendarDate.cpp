/*
 * Turns numbers, texts and Unix seconds into dates, and rejects whatever is not a real calendar
 * day. Parse passes its parts to FromTexts, which passes numbers to FromParts, where the actual
 * check takes place; YearsBefore relies on the same check to notice a missing 29 February.
 */
#include "service/realname/CalendarDate.h"

#include <algorithm>
#include <chrono>

#include "engine/core/Text.h"
#include "engine/storage/JsonShape.h"
#include "service/common/TimeUtil.h"

namespace Quorlimend::RealName {

using Utils::TimeUtil;
using Zorvan::DateTime;

std::optional<DateTime> CalendarDate::FromParts(std::int64_t year, std::int64_t month, std::int64_t day) {
    // Must come before the casts below, which could turn a huge number into a plausible one:
    // 4294969306 would become the year 2010 in 32 bits.
    if (year < 1 || year > 9999 || month < 1 || month > 12 || day < 1 || day > 31) return {};
    const DateTime::Parts parts{static_cast<int>(year), static_cast<int>(month), static_cast<int>(day)};
    // Catches days that pass the simple ranges but are not in that month, such as 31 April.
    if (!(std::chrono::year(parts.year) / parts.month / parts.day).ok()) return {};
    return DateTime::FromParts(parts);
}

std::optional<DateTime> CalendarDate::FromTexts(std::string_view year, std::string_view month, std::string_view day) {
    // Text that is no number counts as 0, which is invalid in every part of a date.
    const auto read = [](std::string_view text) {
        std::int64_t number = 0;
        return Zorvan::Detail::ParseWhole(Zorvan::Trim(text), number) ? number : 0;
    };
    return FromParts(read(year), read(month), read(day));
}

std::optional<DateTime> CalendarDate::Parse(std::string_view text) {
    const std::vector<std::string> parts = Zorvan::Split(text, '/');
    if (parts.size() != 3) return {};
    return FromTexts(parts[0], parts[1], parts[2]);
}

bool CalendarDate::HasThreeParts(std::string_view text) { return std::ranges::count(text, '/') == 2; }

std::optional<DateTime> CalendarDate::FromUnix(std::int64_t seconds) {
    // Checked first, so that only seconds between the two ends of DateTime's range are converted.
    if (seconds < TimeUtil::Unix(DateTime()) || seconds > TimeUtil::Unix({DateTime::MaxTicks})) return {};
    return TimeUtil::ToDateTime(seconds);
}

std::optional<DateTime> CalendarDate::YearsBefore(DateTime time, int years) {
    const DateTime::Parts parts = time.GetParts();
    const std::int64_t year = std::int64_t{parts.year} - years;
    const auto sameDay = FromParts(year, parts.month, parts.day);
    // Within the valid years only 29 February can fail above: 18 years before 29 February 2024
    // gives 28 February 2006. If the year itself is out of range, this attempt fails too.
    return sameDay ? sameDay : FromParts(year, parts.month, parts.day - 1);
}

} // namespace Quorlimend::RealName
