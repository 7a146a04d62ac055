/*
 * Tests two limiters that refuse a tag for longer each time it is overused. The press limiter
 * works on the real clock and stores its presses through DataHelper; the call throttle follows the
 * scene's time, which Step moves by 20 ms a frame. Both keep their state by tag, so the tests use
 * tags of their own.
 */
#include "service/common/FrequentCheckUtil.h"
#include "service/common/ThrottleUtils.h"

#include <gmock/gmock.h>

#include "SceneTest.h"
#include "service/common/UtilitiesFixture.h"

using namespace Quorlimend::Utils;
using DuveRed::Util::ReFreshThrottleType;
using DuveRed::Util::ThrottleUtils;
using Quorlimend::Data::DataHelper;
using testing::ElementsAre;
using testing::Pair;
using Zorvan::DateTime;

using PressLimiter = Zorvan::UtilitiesTest;

namespace {

// The tag is appended to this to form the key of its stored presses.
constexpr const char* Store = "FrequentCheckCache_";

std::vector<std::pair<bool, float>> Press(const std::string& tag, int times) {
    std::vector<std::pair<bool, float>> answers;
    for (int i = 0; i < times; ++i) answers.push_back(FrequentCheckUtil::CheckFrequent(tag));
    return answers;
}

} // namespace

TEST_F(PressLimiter, FreezesABurstLongerEachTime) {
    FrequentCheckUtil::FreshFreezeTime("burst", 2, 0.1f, 60'000, 10, 20);
    EXPECT_FALSE(FrequentCheckUtil::GetUnFreezeTime("burst").first);
    EXPECT_THAT(Press("burst", 10), testing::Each(Pair(false, 0.0f)));
    const DateTime before = DateTime::Now();
    // The freeze starts at 2 seconds and grows by 0.1 with each refused press. The last value is
    // written as a sum to get the same float as the repeated addition.
    EXPECT_THAT(Press("burst", 3), ElementsAre(Pair(true, 2.0f), Pair(true, 2.1f), Pair(true, 2.1f + 0.1f)));
    // Refused presses are not recorded, so the ten accepted ones remain.
    EXPECT_EQ(FrequentCheckUtil::GetDateCache("burst").size(), 10u);
    EXPECT_GE(FrequentCheckUtil::GetUnFreezeTime("burst").second, before.AddSeconds(2.2));

    // Setting the tag up again puts the freeze back to 2 seconds but keeps the recorded presses,
    // so the next press is still refused.
    FrequentCheckUtil::FreshFreezeTime("burst", 2, 0.1f, 60'000, 10, 20);
    EXPECT_THAT(Press("burst", 1), ElementsAre(Pair(true, 2.0f)));
    // GetDateCache gives access to the list itself, so clearing it here frees the tag.
    FrequentCheckUtil::GetDateCache("burst").clear();
    EXPECT_THAT(Press("burst", 1), ElementsAre(Pair(false, 0.0f)));
    EXPECT_THROW(Press("nobody set it up", 1), std::out_of_range);
}

TEST_F(PressLimiter, RemembersPressesOverARestart) {
    FrequentCheckUtil::FreshFreezeTime("before", 5, 0, 60'000, 2, 6);
    Press("before", 2);
    // What a new process finds: the stored text, and nothing in memory.
    DataHelper& store = DataHelper::GetInstance();
    store.SetString(std::string(Store) + "after", store.GetString(std::string(Store) + "before", ""));
    FrequentCheckUtil::FreshFreezeTime("after", 5, 0, 60'000, 2, 6);
    EXPECT_THAT(Press("after", 1), ElementsAre(Pair(true, 5.0f)));

    store.SetString(std::string(Store) + "broken", "{not a list");
    FrequentCheckUtil::FreshFreezeTime("broken", 5, 0, 60'000, 2, 6);
    // Stored text that cannot be read counts as no presses, and the first press then replaces it
    // with a good list.
    EXPECT_THAT(Press("broken", 1), ElementsAre(Pair(false, 0.0f)));
    EXPECT_EQ(FrequentCheckUtil::LoadCache("broken").size(), 1u);
}

TEST_F(PressLimiter, CountsWindowsFromTheirFirstPress) {
    // Plain numbers are seconds and the window is in milliseconds. 4 lies within 5 seconds of 0,
    // but 6 does not and opens a window of its own, which 9 joins. Measured from the press before,
    // 6 would have stayed with 4.
    EXPECT_THAT(FrequentCheckUtil::Throttle(std::vector<std::int64_t>{0, 4, 6, 9}, 5'000),
                ElementsAre(ElementsAre(0, 4), ElementsAre(6, 9)));
    const DateTime start = DateTime::FromParts({2024, 1, 1});
    const auto sizeOfFirst = [&](double gap) {
        return FrequentCheckUtil::Throttle({start, start.AddSeconds(gap)}, 5'000).front().size();
    };
    EXPECT_EQ(sizeOfFirst(5), 2u);
    EXPECT_EQ(sizeOfFirst(5.001), 1u);
    // No presses still give one window, so the result is never without a front.
    EXPECT_EQ(FrequentCheckUtil::Throttle(FrequentCheckUtil::Times(), 5'000).size(), 1u);
}

TEST_F(PressLimiter, KeepsAtMostTwiceItsLength) {
    // With a length of 10 the list may grow to 20; the 21st entry cuts it back to 10.
    FrequentCheckUtil::Times times(20);
    FrequentCheckUtil::ClearDateCache(times, 10);
    EXPECT_EQ(times.size(), 20u);
    times.emplace_back();
    FrequentCheckUtil::ClearDateCache(times, 10);
    EXPECT_EQ(times.size(), 10u);
}

using CallThrottle = Zorvan::SceneTest;

TEST_F(CallThrottle, LocksLongerEachTime) {
    // One call is allowed, and the first lock lasts 100 + 50 = 150 ms: refused after 140, open
    // after 160. The next one lasts 200 ms, so 180 is too early.
    ThrottleUtils::AddThrottleMethod(
        {.Tag = "LoadAd", .DetectTimes = 1000, .LimitCounts = 1, .DeltaTimes = 50, .BaseLockTime = 100});
    const auto can = [] { return ThrottleUtils::CanExecute("LoadAd"); };
    Step();
    EXPECT_TRUE(can());
    EXPECT_FALSE(can());
    Step(7); // 140 ms
    EXPECT_FALSE(can());
    Step(1);
    EXPECT_TRUE(can());
    EXPECT_FALSE(can());
    Step(9); // 180 of 200 ms
    EXPECT_FALSE(can());
    // Lifts the running lock at once and also takes back its growth, so the next lock is over
    // after 160 ms again.
    ThrottleUtils::ReFreshThrottleMethod("LoadAd", ReFreshThrottleType::Complete);
    EXPECT_TRUE(can());
    EXPECT_FALSE(can());
    Step(8);
    EXPECT_TRUE(can()) << "the lock starts from its base again";
    EXPECT_TRUE(ThrottleUtils::CanExecute("nobody added it"));
}

TEST_F(CallThrottle, ForgetsCallsWhenTheWindowIsOver) {
    ThrottleUtils::AddThrottleMethod({.Tag = "window", .DetectTimes = 1000, .LimitCounts = 2, .BaseLockTime = 100});
    Step();
    EXPECT_TRUE(ThrottleUtils::CanExecute("window"));
    // 50 frames are exactly 1000 ms, and the window is not over yet. One frame later Update
    // forgets both calls; otherwise the next call would be the third and be refused.
    Step(50);
    ThrottleUtils::Update();
    EXPECT_TRUE(ThrottleUtils::CanExecute("window"));
    Step(1);
    ThrottleUtils::Update();
    EXPECT_TRUE(ThrottleUtils::CanExecute("window"));
    EXPECT_TRUE(ThrottleUtils::CanExecute("window"));
    EXPECT_FALSE(ThrottleUtils::CanExecute("window"));
}
