#include "service/common/TimeUtil.h"

#include <cstdlib>
#include <ctime>
#include <stdexcept>

#include <gtest/gtest.h>

using namespace std::chrono_literals;
using Quorlimend::Utils::TimeSpan;
using Quorlimend::Utils::TimeUnit;
using Quorlimend::Utils::TimeUtil;
using Zorvan::DateTime;

namespace {

DateTime At(int year, int month, int day, int hour = 0, int minute = 0, int second = 0) {
    return DateTime::FromParts({year, month, day, hour, minute, second});
}

class TimeZoneTest : public testing::Test {
protected:
    void SetZone(const char* zone) {
        setenv("TZ", zone, 1);
        tzset();
    }
    void TearDown() override {
        unsetenv("TZ");
        tzset();
    }
};

} // namespace

TEST_F(TimeZoneTest, SecondsAreCountedWithTheOffsetOf1970) {
    // London kept summer time all through 1970, and has it only for half a year now.
    SetZone("Europe/London");
    const bool hasZones = TimeUtil::ToDateTime(0) == At(1970, 1, 1, 1);
    if (!hasZones) SetZone("BST-1");
    EXPECT_EQ(TimeUtil::ToDateTime(1'705'320'000), At(2024, 1, 15, 13));
    EXPECT_EQ(TimeUtil::ToDateTime(1'721'044'800), At(2024, 7, 15, 13));
    for (std::int64_t seconds : {0ll, -1ll, 1'700'000'000ll, 253'000'000'000ll})
        EXPECT_EQ(TimeUtil::Unix(TimeUtil::ToDateTime(seconds)), seconds);
    EXPECT_THROW(TimeUtil::ToDateTime(1'700'000'000'000), std::out_of_range);
    EXPECT_THROW(TimeUtil::ToDateTime(INT64_MIN), std::out_of_range);
}

TEST_F(TimeZoneTest, DayNumbersFollowTheLocalCalendar) {
    EXPECT_EQ(TimeUtil::Subtract2000_01_01Day(At(2000, 1, 1, 23, 59)), 0);
    EXPECT_EQ(TimeUtil::Subtract2000_01_01Day(At(2000, 1, 2)), 1);
    EXPECT_EQ(TimeUtil::Subtract2000_01_01Day(At(1999, 12, 31, 12)), 0);
    EXPECT_EQ(TimeUtil::Subtract2000_01_01Day(At(1999, 12, 30, 12)), -1);
    EXPECT_EQ(TimeUtil::Add2000_01_01Day(366), At(2001, 1, 1));
    SetZone("CST-8");
    const std::int64_t eveningInLondon = 1'705'334'400; // 16:00 UTC on 15 January 2024
    EXPECT_EQ(TimeUtil::Add2000_01_01Day(TimeUtil::Subtract2000_01_01Day(eveningInLondon)), At(2024, 1, 16));
}

TEST(TimeUtil, KnowsTheNightAndTheEndsOfADay) {
    EXPECT_FALSE(TimeUtil::AtNight(At(2024, 1, 1, 21, 59)));
    EXPECT_TRUE(TimeUtil::AtNight(At(2024, 1, 1, 22)));
    EXPECT_TRUE(TimeUtil::AtNight(At(2024, 1, 1, 7, 59)));
    EXPECT_FALSE(TimeUtil::AtNight(At(2024, 1, 1, 8)));
    EXPECT_EQ(TimeUtil::StartOfDay(At(2024, 2, 29, 17, 3)), At(2024, 2, 29));
    EXPECT_EQ(TimeUtil::EndOfDay(At(2024, 2, 29, 17, 3)).ticks, At(2024, 3, 1).ticks - 1);
}

TEST(TimeUtil, WritesSpans) {
    const struct {
        TimeSpan span;
        const char *readable, *largestUnit;
    } cases[] = {
        {0s, "0秒", "0分钟"},
        {30s, "30秒", "1分钟"},
        {90s, "1分钟", "1分钟"},
        {91s, "2分钟", "1分钟"},
        {59min + 45s, "60分钟", "59分钟"},
        {3'661s, "1小时1分钟", "1小时"},
        {2h, "2小时", "2小时"},
        {24h + 10s, "1天", "1日"},
        {47h, "1天23小时", "1日"},
        {-90s, "-1分钟", "0分钟"},
        {-45s, "-45秒", "0分钟"},
    };
    for (const auto& expected : cases) {
        EXPECT_EQ(TimeUtil::ToReadableString(expected.span), expected.readable);
        EXPECT_EQ(TimeUtil::GetTimeMaxUnitFromDay2MinuteStr(expected.span / 1s), expected.largestUnit);
    }
    EXPECT_EQ(TimeUtil::GetTimeMaxUnitFromDay2Minute(500ms), std::pair(TimeUnit::Minute, 1));
    EXPECT_EQ(TimeUtil::ToReadableAgeString(std::chrono::days(6'574)), "18");
}
