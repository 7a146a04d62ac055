/*
 * Pins down the small value types: integer and float ranges, a gauge with a maximum, percentage
 * and text helpers, and events with marked listeners. Much of it is about edges, such as swapped
 * ends, negative numbers, halves and sums beyond the limits of int. The range test runs one table
 * through reading, printing and drawing, so a new rule needs just one more row.
 */
#include <climits>
#include <limits>

#include <gtest/gtest.h>

#include "engine/core/Random.h"
#include "engine/core/Values.h"
#include "framework/basics/NumberExtention.h"
#include "framework/basics/TypeEvent.h"

namespace Zorvan::Runtime {

TEST(Ranges, ReadPrintAndCalculate) {
    struct Case {
        RandInt range;
        int low, high;
        const char* text;
    };
    // A single negative number ranges up to 0, and a high end below the low one reads as the low
    // one. Float results are rounded down, 5 * 1.5 = 7.5 to 7 and -3 / 2.0 to -2, while dividing
    // by an integer cuts towards zero, -3 / 2 to -1. Sums and products beyond int stop at its
    // limit. Halves go to the even neighbour: 2.5 to 2 and 3.5 to 4. RoundAdd rounds before it
    // adds, 1 + 0 and 2 + 2. NewOver drops the high end when the low one is under its third
    // argument.
    for (const Case& c : std::initializer_list<Case>{
             {5, 5, 5, "5"},
             {-5, -5, 0, "-5-0"},
             {{3, 1}, 3, 3, "3"},
             {{-3, -1}, -3, -1, "-3--1"},
             {RandInt(2, 5) * 1.5f, 3, 7, "3-7"},
             {RandInt(2, 5) / 2, 1, 2, "1-2"},
             {RandInt(2, 5) / 2.0f, 1, 2, "1-2"},
             {RandInt(-3, -1) / 2, -1, 0, "-1-0"},
             {RandInt(-3, -1) / 2.0f, -2, -1, "-2--1"},
             {RandInt(3, 1) + 2, 5, 5, "5"}, // counts with the high end as it reads
             {RandInt(1, 2) + RandInt(3, 1), 4, 5, "4-5"},
             {RandInt(INT_MAX - 1, INT_MAX) + 2, INT_MAX, INT_MAX, "2147483647"},
             {RandInt(INT_MAX / 2, INT_MAX) * 2.5f, INT_MAX, INT_MAX, "2147483647"},
             {RandFloat(2.5f, 3.5f).ToRandInt(), 2, 4, "2-4"},
             {RandInt::RoundAdd({1, 2}, {0.5f, 1.5f}), 1, 4, "1-4"},
             {RandInt::NewOver(1, 5, 2), 1, 1, "1"},
             {RandInt::NewOver(2, 5, 2), 2, 5, "2-5"},
         }) {
        EXPECT_EQ(c.range.GetLow(), c.low) << c.text;
        EXPECT_EQ(c.range.GetHigh(), c.high) << c.text;
        EXPECT_EQ(c.range.ToString(), c.text);
        bool sawLow = false, sawHigh = false;
        // Both ends belong to the range and have to turn up. The widest row has six values, so
        // with an even draw 200 tries miss a given end with a chance of (5 / 6)^200, far below one
        // in a billion.
        for (int i = 0; i < 200; ++i) {
            const int drawn = c.range.Get();
            ASSERT_TRUE(drawn >= c.low && drawn <= c.high) << c.text << " gave " << drawn;
            sawLow |= drawn == c.low;
            sawHigh |= drawn == c.high;
        }
        EXPECT_TRUE(sawLow && sawHigh) << c.text;
    }
    EXPECT_EQ(RandFloat(0.5f, 2).ToString(), "0.5-2");
    EXPECT_EQ(RandFloat(1, 2) * RandFloat(2, 3), RandFloat(2, 6));
}

TEST(Ranges, AreStoredAsRecordsAndWrittenShort) {
    // The value passed in is the starting point, so a field that the record lacks keeps what it
    // had: only the high end of (1, 2) becomes 4. A plain number replaces the whole range.
    auto read = []<class T>(const char* json, T value) {
        FromData(Data::Parse(json), value);
        return value;
    };
    EXPECT_EQ(read("-5", RandInt(1, 9)), RandInt(-5));
    EXPECT_EQ(read("[2, 5]", RandInt()), RandInt(2, 5));
    EXPECT_EQ(read("2", RandFloat()), RandFloat(2));
    EXPECT_EQ(read(R"({"_high": 4})", RandFloat(1, 2)), RandFloat(1, 4));
    EXPECT_EQ(read("7", PercentInt()), PercentInt(7, 7));
    // Written as stored, with the swapped ends, not as the range reads them.
    EXPECT_EQ(ToData(RandInt(3, 1)).ToJson(), R"({"_low":3,"_high":1})");
    EXPECT_EQ(ToData(PercentInt(3, 10)).ToJson(), R"({"_value":3,"_max":10})");
}

TEST(PercentInt, StaysWithinItsBounds) {
    PercentInt gauge(8, 10);
    // Add returns the change that found room, not the amount asked for: from 8 to 10 is 2. In the
    // same way -20 takes away just the 10 that are there.
    EXPECT_EQ(gauge.Add(5), 2);
    EXPECT_TRUE(gauge.IsFull());
    EXPECT_EQ(gauge.Add(std::numeric_limits<int>::max()), 0); // more than a number can hold
    EXPECT_EQ(gauge.Add(-20), -10);
    EXPECT_EQ(gauge.AddPercent(25), 2);
    EXPECT_EQ(gauge.ToFractionText(), "2/10");
    EXPECT_EQ(PercentInt(3, 4).GetPercent(), 75);
    gauge.max = 5;
    // Half of 5 is 2.5 and is cut to 2, like the 25 percent of 10 above.
    gauge.SetPercent(50);
    EXPECT_EQ(gauge, PercentInt(2, 5));
}

TEST(NumberExtention, PercentagesChancesAndTexts) {
    using namespace NumberExtention;
    EXPECT_EQ(MulPercent(7, 50), 3);
    // Rounded down and not towards zero: -3.5 becomes -4. The two lines after it stay at the
    // limits of int, which the last product would leave.
    EXPECT_EQ(MulPercent(-7, 50), -4);
    EXPECT_EQ(MulPercent(INT_MAX, 100), INT_MAX);
    EXPECT_EQ(MulPercent(INT_MIN, 200), INT_MIN);
    EXPECT_EQ(MulPercent(RandInt(3, 7), 50), RandInt(1, 3));
    EXPECT_FLOAT_EQ(DivPercent(3, 50), 6);
    for (int i = 0; i < 100; ++i) {
        EXPECT_FALSE(RandPercent(0));
        // A rate counts from 0 to 1, so 2 is certain.
        EXPECT_TRUE(RandRate(2));
    }
    // Without a given tolerance the allowed difference grows with the numbers: 0.00005 is nothing
    // beside 100, while 0.000001 beside 0 is a real difference.
    EXPECT_TRUE(NearlyEqual(100, 100.00005f));
    EXPECT_FALSE(NearlyEqual(0.000001f, 0));
    EXPECT_TRUE(NearlyEqual(0, 0));
    EXPECT_TRUE(NearlyEqual(Vec2(1, 1), Vec2(1.05f, 1), 0.1f));
    EXPECT_FALSE(IsValidIndex(-1, std::vector<int>{1}) || IsValidIndex(1, std::vector<int>{1}));

    const std::pair<std::string, std::string> texts[] = {
        {ToText(3.0f), "3"},
        {ToText(0.04f), "0"},
        {ToText(-5'000'000'000), "-5000000000"},
        {ToTextWith2Decimal(2), "2.0"},
        {ToTextWith2Decimal(2.256f), "2.26"},
        {ToIntText(-2.5f), "-2"},
        {ToIntText(3.5f), "4"},
        {ToIntText(RandFloat(2.5f, 3.5f)), "2-4"},
        {ToPercentString(0.123f), "12.3%"},
        {ToPercentString(PercentInt(1, 4)), "25%"},
    };
    for (const auto& [text, expected] : texts) EXPECT_EQ(text, expected);
}

TEST(TypeEvent, TakesAListenerOnceAndCopiesWhatIsMarked) {
    std::string heard;
    const StringEvent::Listener a = [&](const std::string& text) { heard += "a" + text; };
    const StringEvent::Listener b = [&](const std::string& text) { heard += "b" + text; };
    StringEvent event;
    EXPECT_FALSE(event.IsBound());
    event.AddListener(a);
    event.AddListener(a);
    EXPECT_EQ(event.GetListenerCount(), 1);
    event.AddListener(a, true); // another mark makes it another entry
    event.AddListener(b, true);
    event.Invoke("1");
    EXPECT_EQ(heard, "a1a1b1");

    StringEvent copy;
    copy.AddListener(b);
    copy.CopyAllListeners(event);
    copy.CopyAllListeners(event);
    // One listener of its own and the two marked ones; the unmarked entry of a is not copied, and
    // copying again adds no doubles.
    EXPECT_EQ(copy.GetListenerCount(), 3);

    // Adding through the base class goes around the bookkeeping of the derived event, so
    // RemoveListener does not find this entry and it is the one still heard below.
    static_cast<Event<std::string>&>(event).AddListener(b);
    event.RemoveListener(a);
    event.RemoveListener(b);
    event.RemoveListener(b); // not one of its own any more
    heard.clear();
    event.Invoke("2");
    EXPECT_EQ(heard, "b2");
    event.RemoveAllListeners();
    event.GetAuthored().emplace_back();
    EXPECT_TRUE(event.IsBound());
    // Authored entries make the event bound but are not counted as listeners.
    EXPECT_EQ(event.GetListenerCount(), 0);
}

TEST(TypeEvent, AListenerIsHeardWhereADestroyedOneWasBefore) {
    struct Ear : Object {
        int heard = 0;
        void Hear() { ++heard; }
    };
    VoidEvent event;
    std::set<const void*> addresses;
    for (int turn = 0; turn < 10; ++turn) {
        const auto ear = std::make_unique<Ear>();
        // The memory of a destroyed ear is likely to be handed out again. An event that told
        // listeners apart by address alone would take the new ear for the old one and refuse it as
        // a double, so the test also checks that an address did come back.
        addresses.insert(ear.get());
        event.AddListener(ear.get(), &Ear::Hear);
        event.Invoke();
        EXPECT_EQ(ear->heard, 1) << "turn " << turn;
        EXPECT_EQ(event.GetListenerCount(), 1);
        EXPECT_EQ(event.GetRuntimeCount(), 1u) << "the destroyed ones are dropped";
    }
    EXPECT_LT(addresses.size(), 10u) << "no address was used twice, so nothing was shown";
    EXPECT_FALSE(event.IsBound());
}

TEST(TypeEvent, ListenersMayLeaveWhileItIsRaised) {
    struct Door {
        VoidEvent onOpen;
        int opened = 0;
        void Open() {
            ++opened;
            // Both removals change the list while Invoke is walking through it, and the second
            // finds it already empty. The double registration counts once, so one call is all
            // there is over both invocations.
            onOpen.RemoveListener(this, &Door::Open);
            onOpen.RemoveAllListeners();
        }
    } door;
    door.onOpen.AddListener(&door, &Door::Open);
    door.onOpen.AddListener(&door, &Door::Open);
    door.onOpen.Invoke();
    door.onOpen.Invoke();
    EXPECT_EQ(door.opened, 1);
}

} // namespace Zorvan::Runtime
