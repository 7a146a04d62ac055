/*
 * Converts a local time with its UTC offset to ISO 8601 text and back. ToString appends the
 * fraction and the offset to the local time. TryParse matches the whole text with one pattern,
 * checks the numbers, and assigns the result last.
 */
#include "engine/storage/DateTimeOffset.h"

#include <chrono>
#include <cstdio>
#include <cstdlib>

#include "engine/core/Text.h"

namespace Zorvan {

std::string DateTimeOffset::ToString() const {
    std::string text = local.ToString("yyyy-MM-ddTHH:mm:ss");
    char part[16];
    if (const int fraction = local.GetParts().fraction; fraction != 0) {
        std::snprintf(part, sizeof part, ".%07d", fraction);
        text += part;
        // A fraction of 2500000 is first ".2500000" and then ".25". It is not zero here, so the
        // cut stops at a digit behind the point.
        text.erase(text.find_last_not_of('0') + 1);
    }
    const int minutes = std::abs(offsetMinutes);
    std::snprintf(part, sizeof part, "%c%02d:%02d", offsetMinutes < 0 ? '-' : '+', minutes / 60 % 100, minutes % 60);
    return text + part;
}

bool DateTimeOffset::TryParse(std::string_view text, DateTimeOffset& value) {
    static const Pattern pattern(R"(^(\d{4})-(\d\d)-(\d\d)(?:[T ](\d\d):(\d\d)(?::(\d\d)(?:\.(\d{1,7})\d*)?)?)?)"
                                 R"((?:Z|([+-])(\d\d):?(\d\d))?$)");
    const auto matches = pattern.FindAll(text);
    if (matches.empty()) return false;
    const auto& groups = matches.front().groups;
    const auto number = [&](std::size_t group) { return group < groups.size() ? std::atoi(groups[group].c_str()) : 0; };
    DateTime::Parts parts{number(1), number(2), number(3), number(4), number(5), number(6), 0};
    // Pads the fraction to seven digits, so "25" becomes 2500000. The pattern captures at most
    // seven, so the number of zeros cannot be negative.
    if (groups.size() > 7) parts.fraction = std::atoi((groups[7] + std::string(7 - groups[7].size(), '0')).c_str());
    using namespace std::chrono;
    const year_month_day day(year(parts.year), month(static_cast<unsigned>(parts.month)),
                             std::chrono::day(static_cast<unsigned>(parts.day)));
    // ok() knows the lengths of months and leap years, so 2023-02-29 is rejected.
    if (parts.year < 1 || !day.ok() || parts.hour > 23 || parts.minute > 59 || parts.second > 59) return false;
    const int minutes = number(9) * 60 + number(10);
    value = {DateTime::FromParts(parts), groups.size() > 8 && groups[8] == "-" ? -minutes : minutes};
    return true;
}

} // namespace Zorvan
