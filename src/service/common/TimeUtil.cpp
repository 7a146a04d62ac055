/*
 * Converts between local dates, Unix seconds and day numbers by integer arithmetic on ticks, and
 * turns time spans into short texts. ToSpan and Add check for overflow and range, so the
 * conversions to dates throw instead of wrapping around. Components splits a span into units, on
 * which the text methods build. GetUnitStr uses fixed words, while ToReadableString takes its
 * words from Localization.
 */
#include "service/common/TimeUtil.h"

#include <cstdlib>
#include <stdexcept>

#include "engine/core/Text.h"
#include "engine/platform/TimeZone.h"
#include "service/common/Localization.h"

namespace Quorlimend::Utils {

using Zorvan::DateTime;
using Zorvan::Format;

namespace {

const DateTime startDay = DateTime::FromParts({2000, 1, 1});

// Unix and ToDateTime both start from this value, so they undo each other for whole seconds. At
// UTC+8 it is 08:00 on 1 January 1970, and ToDateTime(60) gives 08:01.
DateTime LocalEpoch() { return Zorvan::TimeZone::ToLocal({DateTime::UnixEpochTicks}); }

TimeSpan ToSpan(std::int64_t count, std::int64_t ticksOfOne) {
    std::int64_t ticks;
    // With 10,000,000 ticks per second, a count above about 922 billion seconds no longer fits in
    // 64 bits.
    if (__builtin_mul_overflow(count, ticksOfOne, &ticks))
        throw std::out_of_range("no span of time is as long as " + std::to_string(count));
    return TimeSpan(ticks);
}

DateTime Add(DateTime start, TimeSpan span) {
    std::int64_t ticks;
    // Ticks count from the earliest date that DateTime can hold, so a negative sum is as invalid
    // as one above MaxTicks.
    if (__builtin_add_overflow(start.ticks, span.count(), &ticks) || ticks < 0 || ticks > DateTime::MaxTicks)
        throw std::out_of_range("there is no such date");
    return {ticks};
}

/// The days, hours, minutes and seconds of a time span. All of them are negative or zero for a negative span.
struct Components {
    std::int64_t days, hours, minutes, seconds;

    // Each remainder drops the larger units before the division: 3,661 seconds give 0 days, 1
    // hour, 1 minute and 1 second. Division truncates toward zero, which gives the parts of a
    // negative span their sign.
    explicit Components(TimeSpan span)
        : days(span / std::chrono::days(1)), hours(span % std::chrono::days(1) / std::chrono::hours(1)),
          minutes(span % std::chrono::hours(1) / std::chrono::minutes(1)),
          seconds(span % std::chrono::minutes(1) / std::chrono::seconds(1)) {}
};

} // namespace

const Zorvan::Culture TimeUtil::EnCultureInfo("en");

std::int64_t TimeUtil::Unix(DateTime dateTime) {
    return (dateTime.ticks - LocalEpoch().ticks) / DateTime::TicksPerSecond;
}

DateTime TimeUtil::ToDateTime(std::int64_t unixSeconds) {
    return Add(LocalEpoch(), ToSpan(unixSeconds, DateTime::TicksPerSecond));
}

DateTime TimeUtil::Add2000_01_01Day(std::int32_t dayIndex) {
    return Add(startDay, ToSpan(dayIndex, DateTime::TicksPerDay));
}

std::int32_t TimeUtil::Subtract2000_01_01Day(DateTime dateTime) {
    // Only whole days count: 23:00 on 2 January 2000 gives 1. The division truncates toward zero,
    // so noon on 31 December 1999 gives 0, not -1.
    return static_cast<std::int32_t>((dateTime.ticks - startDay.ticks) / DateTime::TicksPerDay);
}

std::int32_t TimeUtil::Subtract2000_01_01Day(std::int64_t unixSeconds) {
    return Subtract2000_01_01Day(ToDateTime(unixSeconds));
}

bool TimeUtil::AtNight(DateTime dateTime) {
    const int hour = dateTime.GetParts().hour;
    // The night crosses midnight, so the two conditions are joined with "or": hours 22, 23 and 0
    // to 7 match.
    return hour >= 22 || hour < 8;
}

DateTime TimeUtil::StartOfDay(DateTime theDate) { return theDate.GetDate(); }

DateTime TimeUtil::EndOfDay(DateTime theDate) { return {theDate.GetDate().ticks + DateTime::TicksPerDay - 1}; }

std::pair<TimeUnit, std::int32_t> TimeUtil::GetTimeMaxUnitFromDay2Minute(std::int32_t resetSeconds) {
    // Any 32-bit number of seconds fits in a TimeSpan, so this needs no overflow check like the
    // one in ToSpan.
    return GetTimeMaxUnitFromDay2Minute(std::chrono::seconds(resetSeconds));
}

std::pair<TimeUnit, std::int32_t> TimeUtil::GetTimeMaxUnitFromDay2Minute(TimeSpan timeSpan) {
    if (timeSpan <= TimeSpan::zero()) return {TimeUnit::Invalid, 0};
    const Components parts(timeSpan);
    // Goes from the largest unit down and drops the rest: 90,000 seconds (25 hours) give one day,
    // and 5,400 seconds give one hour.
    if (parts.days >= 1) return {TimeUnit::Day, static_cast<std::int32_t>(parts.days)};
    if (parts.hours >= 1) return {TimeUnit::Hour, static_cast<std::int32_t>(parts.hours)};
    return {TimeUnit::Minute, static_cast<std::int32_t>(std::max<std::int64_t>(parts.minutes, 1))};
}

std::string TimeUtil::GetTimeMaxUnitFromDay2MinuteStr(std::int64_t resetSeconds) {
    return GetUnitStr(GetTimeMaxUnitFromDay2Minute(ToSpan(resetSeconds, DateTime::TicksPerSecond)));
}

std::string TimeUtil::GetUnitStr(std::pair<TimeUnit, std::int32_t> unixDat) {
    const auto [unit, count] = unixDat;
    // The default word also serves Invalid and Week. A span of zero or less arrives as {Invalid,
    // 0} and so reads "0分钟".
    const char* word = "分钟";
    switch (unit) {
    case TimeUnit::Millsecond: word = "毫秒"; break;
    case TimeUnit::Second: word = "秒"; break;
    case TimeUnit::Hour: word = "小时"; break;
    case TimeUnit::Day: word = "日"; break;
    case TimeUnit::Month: word = "月"; break;
    case TimeUnit::Year: word = "年"; break;
    case TimeUnit::Invalid:
    case TimeUnit::Week:
    case TimeUnit::Minute: break;
    }
    return std::to_string(count) + word;
}

std::string TimeUtil::ToReadableAgeString(TimeSpan span) {
    // Dividing by 365.25 spreads the leap days evenly: 6,575 days are about 18.001 years and give
    // "18".
    return Format("{0:0}", static_cast<double>(Components(span).days) / 365.25);
}

std::string TimeUtil::ToReadableString(TimeSpan span) {
    const Components parts(span);
    // Seconds are never shown beside minutes, so more than 30 of them add a minute: 1 minute 31
    // seconds reads as 2 minutes, 1 minute 30 seconds as 1. Without a full minute nothing is
    // rounded, so 1 hour 45 seconds reads as 1 hour.
    const bool roundsUp = parts.minutes >= 1 && parts.seconds > 30;
    std::string text;
    const auto append = [&text](const char* key, const char* defaultText, std::int64_t count) {
        auto& texts = Localize::Localization::GetInstance();
        const std::string part = Format(texts.GetNetLocalization(key, defaultText), count);
        // The first part stands alone. Later ones are joined through a localized pattern, so a
        // language can put its own separator between {0}, the text so far, and {1}, the new part.
        text = text.empty() ? part : Format(texts.GetNetLocalization("realname/time_join", "{0}{1}"), text, part);
    };
    if (parts.days != 0) append("realname/time_days", "{0}天", parts.days);
    if (parts.hours != 0) append("realname/time_hours", "{0}小时", parts.hours);
    if (parts.minutes != 0) append("realname/time_minutes", "{0}分钟", parts.minutes + roundsUp);
    // Reached with text still empty only if the span is shorter than a minute. A span of zero
    // gives "0秒".
    if (text.empty()) append("realname/time_seconds", "{0}秒", parts.seconds);
    return text;
}

} // namespace Quorlimend::Utils
