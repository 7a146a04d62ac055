#include "engine/core/DateTime.h"

#include <atomic>
#include <chrono>
#include <cstdio>
#include <ctime>

namespace Zorvan {

namespace {

std::atomic<std::int64_t> ticksAheadOfSystem = 0;

std::int64_t ReadSystemTicks() {
    const auto now = std::chrono::system_clock::now().time_since_epoch();
    return DateTime::UnixEpochTicks + std::chrono::duration_cast<std::chrono::nanoseconds>(now).count() / 100;
}

} // namespace

DateTime DateTime::FromParts(const Parts& parts) {
    using namespace std::chrono;
    const sys_days days =
        year(parts.year) / month(static_cast<unsigned>(parts.month)) / day(static_cast<unsigned>(parts.day));
    const std::int64_t seconds =
        days.time_since_epoch().count() * 86'400ll + parts.hour * 3'600 + parts.minute * 60 + parts.second;
    return {UnixEpochTicks + seconds * TicksPerSecond + parts.fraction};
}

DateTime DateTime::UtcNow() { return {ReadSystemTicks() + ticksAheadOfSystem}; }

void DateTime::SetUtcNow(DateTime utc) { ticksAheadOfSystem = utc.ticks - ReadSystemTicks(); }

void DateTime::UseRealClock() { ticksAheadOfSystem = 0; }

DateTime DateTime::Now() {
    const DateTime utc = UtcNow();
    const std::time_t seconds = static_cast<std::time_t>((utc.ticks - UnixEpochTicks) / TicksPerSecond);
    std::tm local{};
    localtime_r(&seconds, &local);
    return {utc.ticks + local.tm_gmtoff * TicksPerSecond};
}

DateTime::Parts DateTime::GetParts() const {
    using namespace std::chrono;
    const std::int64_t sinceEpoch = ticks - UnixEpochTicks;
    const std::int64_t dayNumber = sinceEpoch >= 0 ? sinceEpoch / TicksPerDay : (sinceEpoch + 1) / TicksPerDay - 1;
    const year_month_day date{sys_days{days{dayNumber}}};
    const std::int64_t rest = sinceEpoch - dayNumber * TicksPerDay, seconds = rest / TicksPerSecond;
    return {static_cast<int>(date.year()),
            static_cast<int>(static_cast<unsigned>(date.month())),
            static_cast<int>(static_cast<unsigned>(date.day())),
            static_cast<int>(seconds / 3'600),
            static_cast<int>(seconds / 60 % 60),
            static_cast<int>(seconds % 60),
            static_cast<int>(rest % TicksPerSecond)};
}

std::string DateTime::ToString(std::string_view pattern) const {
    const Parts parts = GetParts();
    std::string out;
    for (std::size_t i = 0; i < pattern.size();) {
        std::size_t run = 1;
        while (i + run < pattern.size() && pattern[i + run] == pattern[i]) ++run;
        int value = -1;
        switch (pattern[i]) {
        case 'y': value = run > 2 ? parts.year : parts.year % 100; break;
        case 'M': value = parts.month; break;
        case 'd': value = parts.day; break;
        case 'H': value = parts.hour; break;
        case 'm': value = parts.minute; break;
        case 's': value = parts.second; break;
        default: break;
        }
        if (value < 0) {
            out.append(pattern.substr(i, run));
        } else {
            char text[16];
            std::snprintf(text, sizeof text, "%0*d", static_cast<int>(run), value);
            out += text;
        }
        i += run;
    }
    return out;
}

} // namespace Zorvan
