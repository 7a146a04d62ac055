/*
 * Checks the decisions about a player: whether ID numbers and birth dates are accepted, what each
 * way of verifying stores, and what a minor may play and spend. Most tests are tables whose rows
 * set clock, age or rules and then ask Agent or a strategy, so each row has to set whatever an
 * earlier one could have left behind. The play and spending tests start from the shipped rules and
 * add rows of their own. The last test follows play time and purchases into the reports that Agent
 * sends out.
 */
#include "service/common/DataHelper.h"
#include "service/realname/AgentFixture.h"
#include "service/realname/strategies/PlayTimePurchaseStrategy.h"
#include "service/realname/strategies/RealNameVerifyStrategy.h"

namespace Quorlimend::RealName {

using testing::HasSubstr;

// The two suites share one fixture and differ in name only, so that each group can be run by
// itself.
class IdentityChecks : public AgentTest {};
class MinorLimits : public AgentTest {};

TEST_F(IdentityChecks, IdNumbersAreCheckedStepByStep) {
    // A number of 18 places ends in a check digit. For 91000020100501002 the weighted sum is 136,
    // which leaves 4 when divided by 11, and 4 stands for 8. With 001 at the end the sum is 134,
    // the rest 2, and that stands for X. The short form has a two-digit year, read as 19xx, so
    // 000229 fails because 1900 had no 29 February. The number ending in a Chinese character shows
    // that length is counted in characters, since in bytes it would be 20 and fail as a wrong
    // length.
    const struct {
        const char *id, *logged;
        DateTime::Parts birth{};
    } cases[] = {
        {"910000201005010028", nullptr, {2010, 5, 1}},
        {"91000020100501001X", nullptr, {2010, 5, 1}},
        {"91000020100501001x", nullptr, {2010, 5, 1}},
        {"910000201202290014", nullptr, {2012, 2, 29}},
        {"910000050501001", nullptr, {1905, 5, 1}},
        {"", "身份证长度错误"},
        {"91000020100501002", "身份证长度错误"},
        {"910000201005010029", "[18位身份证格式校验]校验码校验错误"},
        {"100000201005010019", "[18位身份证格式校验]省份代码校验失败"},
        {"910000202302300018", "[18位身份证格式校验]出生日期格式错误"},
        {"010000201005010028", "[18位身份证格式校验]不足17位或者含有非数字符号"},
        {"9100002010050100X8", "[18位身份证格式校验]不足17位或者含有非数字符号"},
        {"91000020100501002八", "[18位身份证格式校验]不足17位或者含有非数字符号"},
        {"91000005050100X", "[15位身份证格式校验]非全数字或者位数不足"},
        {"160000050501001", "[15位身份证格式校验]省份代码校验失败"},
        {"910000000229001", "[15位身份证格式校验]出生日期格式错误"},
    };
    for (const auto& [id, logged, birth] : cases) {
        SCOPED_TRACE(id);
        // Without clearing, a message logged for an earlier row could satisfy this one.
        Log::LogHelper::GetInstance().ClearLog();
        // Starts with text so that an accepted number must clear the reason, not merely leave it
        // alone.
        std::string reason = "stale";
        EXPECT_EQ(RealNameSundry::CheckIdCardForm(id, reason), !logged);
        EXPECT_EQ(reason.empty(), !logged);
        // For an accepted number the empty string is looked for, which any log contains.
        EXPECT_THAT(ReadLog(), HasSubstr(logged ? logged : ""));
        EXPECT_EQ(RealNameSundry::GetIDCardBirthUnix(id), logged ? std::nullopt : std::optional(Unix(birth)));
    }
}

TEST_F(IdentityChecks, AnAgeBeginsOnTheBirthday) {
    // The age rises at the start of the birthday, and the year alone is not enough. Someone born
    // on 29 February turns 18 on 1 March in a common year, and a birth in the future gives 0, not
    // a negative age.
    const struct {
        DateTime::Parts birth, today;
        int age;
    } cases[] = {
        {{2008, 6, 15}, {2026, 6, 14, 23, 59}, 17}, {{2008, 6, 15}, {2026, 6, 15}, 18},
        {{2008, 7, 1}, {2026, 6, 15}, 17},          {{2008, 2, 29}, {2026, 2, 28}, 17},
        {{2008, 2, 29}, {2026, 3, 1}, 18},          {{2030, 1, 1}, {2026, 3, 1}, 0},
    };
    for (const auto& one : cases) {
        SetClock(one.today);
        EXPECT_EQ(RealNameSundry::GetAge(DateTime::FromParts(one.birth)), one.age) << "case " << &one - cases;
    }
}

TEST_F(IdentityChecks, EachWayOfVerifyingStoresOnlyWhatItAccepts) {
    using enum RealNameVerifyType;
    using enum IdentifyType;
    // Stands for both a refusal and the absence of a record, as no real age is negative.
    constexpr int refused = -1;
    // The month 257 would turn into 1 if it were cut to eight bits, and 2026/6/6 is tomorrow by
    // the fixture's clock. ServerCheck refuses that future date while ClientCheck takes one as age
    // 0. The age 25 appears where details are accepted but give no birth that can be read, as with
    // a passport or, under NotCheck, month 13.
    const struct {
        RealNameVerifyType way;
        IdentifyType type;
        const char *name, *id;
        int age;
    } cases[] = {
        {ServerCheck, BirthDay, "Ada Lovelace", "2010/5/1", 16},
        {ServerCheck, BirthDay, "Ada", " 2010/ 05/01 ", 16},
        {ServerCheck, BirthDay, "Ada", "2010/2/30", refused},
        {ServerCheck, BirthDay, "Ada", "2010/13/1", refused},
        {ServerCheck, BirthDay, "Ada", "0/1/1", refused},
        {ServerCheck, BirthDay, "Ada", "13/6/1", refused},
        {ServerCheck, BirthDay, "Ada", "2010/257/1", refused},
        {ServerCheck, BirthDay, "Ada", "99999999999999999999/1/1", refused},
        {ServerCheck, BirthDay, "Ada", "2010/5/1/", refused},
        {ServerCheck, BirthDay, "Ada", "//", refused},
        {ServerCheck, BirthDay, "Ada", "2026/6/6", refused},
        {ServerCheck, IdCard, "Ada", AdultNumber, refused},
        {ServerCheck, IdCard, CardName, "910000199005010010", refused},
        {ServerCheck, Passport, "Ada", "X1", refused},
        {ServerCheck, EEP_HongKong_Macao, "Ada", "X1", refused},
        {ServerCheck, Outseas, "Ada", "X1", refused},
        {ClientCheck, IdCard, CardName, MinorNumber, 14},
        {ClientCheck, IdCard, "测 试", MinorNumber, refused},
        {ClientCheck, BirthDay, "Ada", "2030/1/1", 0},
        {ClientCheck, BirthDay, "Ada", "2010/2/30", refused},
        {ClientCheck, Passport, "Ada", "X1", 25},
        {NotCheck, BirthDay, "Ada", "2010/5/1", 16},
        {NotCheck, BirthDay, "Ada", "2010/13/1", 25},
        {NotCheck, BirthDay, "Ada", "2010-1-1", refused},
        {NotCheck, IdCard, CardName, "anything", 25},
        {NotCheck, IdCard, "测试_", "anything", refused},
    };
    for (const auto& [way, type, name, id, age] : cases) {
        SCOPED_TRACE(Zorvan::NameOf(way) + " " + Zorvan::NameOf(type) + " " + name + " " + id);
        PlayerBirthNameData::Clear();
        // Accepted details use up a change on this device, so the counter is put back for each
        // row. Otherwise the 18 expected below would not hold from row to row.
        RealNameSundry::SetLocalCheckChangedCount(1);
        EXPECT_EQ(Await(Agent::GetRealNameVerifyStrategy(way).VerifyRealName(name, id, type)).ok, age != refused);
        EXPECT_EQ(PlayerBirthNameData::IsVerified() ? PlayerBirthNameData::RealAge() : refused, age);
        EXPECT_EQ(PlayerBirthNameData::GetData()->RemainModifyTimes, age == refused ? 0u : 18u);
    }
    // Every row was settled on the device: refused details were stopped before sending, and
    // birthdays need no server here.
    EXPECT_TRUE(server.TakeRpcs().empty());
}

TEST_F(IdentityChecks, ANumberWithoutADateIsRefusedAlsoWhenItsFormIsNotChecked) {
    RealNameSundry::NeedConfirmIdCardLocal = false;
    const ClientCheckStrategy check;
    // Even with the form check off, a birth must come out of the number. The first is too short to
    // hold one, and the second names 30 February.
    for (const char* id : {"12345", "910000202302300018"}) {
        const Outcome outcome = Await(check.VerifyRealName(CardName, id, IdentifyType::IdCard));
        EXPECT_EQ(outcome.message, "设置实名失败：身份证格式错误");
        EXPECT_FALSE(outcome.ok || PlayerBirthNameData::IsVerified());
    }
    // The check digit is wrong, yet the date can be read, and that is enough while the form is not
    // checked.
    EXPECT_TRUE(Await(check.VerifyRealName(CardName, "910000201005010029", IdentifyType::IdCard)).ok);
}

TEST_F(IdentityChecks, DetailsOfAMinorAreRecognisedBeforeTheyAreSent) {
    EXPECT_TRUE(Agent::IsChild("Ada", "2009/1/1", IdentifyType::BirthDay));
    // By the year alone this is 2026 - 2008 = 18, although the player is still 17 on the fixture's
    // day. The row above gives 17.
    EXPECT_FALSE(Agent::IsChild("Ada", "2008/12/31", IdentifyType::BirthDay)) << "only the year counts";
    EXPECT_FALSE(Agent::IsChild("Ada", "2010/02/30", IdentifyType::BirthDay));
    // The name is a single ideographic space and counts as blank.
    EXPECT_FALSE(Agent::IsChild("\u3000", "2010/1/1", IdentifyType::BirthDay));
    EXPECT_TRUE(Agent::IsChild(CardName, MinorNumber, IdentifyType::IdCard));
    EXPECT_FALSE(Agent::IsChild("Ada", MinorNumber, IdentifyType::IdCard));
    // The number belongs to someone of 14, above the shipped limit of 12, while a birth in 2015
    // gives 11.
    EXPECT_FALSE(Agent::IsCADPAAllowed(CardName, MinorNumber, IdentifyType::IdCard));
    EXPECT_TRUE(Agent::IsCADPAAllowed("Ada", "2015/1/1", IdentifyType::BirthDay));
}

TEST_F(MinorLimits, PlayWindows) {
    // This row overlaps the shipped Friday evening, and as the later one it wins: from 20:15 to
    // 24:00 are 13,500 seconds. The next row is switched off.
    Rules().ChildrenPlayDayLimit.push_back({16, 18, DayOfWeek::Friday, 19, 24, true});
    Rules().ChildrenPlayDayLimit.push_back({12, 14, DayOfWeek::Monday, 8, 9, false});
    // The holidays are 16 and 17 June. On them the weekday of a row does not matter and a row that
    // is off counts as well, which is why the Monday row opens a Wednesday morning for 30 minutes.
    Rules().VocationDays = {{DateTime::FromParts({2026, 6, 16}), 2}};
    Rules().WorkingDays = {DateTime::FromParts({2026, 6, 12})};
    constexpr std::int64_t refused = 0;
    // A window includes its first second and excludes its end, so 20:00 leaves 3600 seconds and
    // 21:00 is refused.
    const struct {
        const char* what;
        int age;
        DateTime::Parts now;
        std::int64_t secondsLeft;
    } cases[] = {
        {"Friday before the window", 12, {2026, 6, 5, 19, 59, 59}, refused},
        {"as it opens", 12, {2026, 6, 5, 20}, 3600},
        {"within", 12, {2026, 6, 5, 20, 15}, 2700},
        {"as it closes", 12, {2026, 6, 5, 21}, refused},
        {"too young", 11, {2026, 6, 5, 20, 15}, refused},
        {"Sunday", 17, {2026, 6, 7, 20, 59}, 60},
        {"Thursday", 17, {2026, 6, 4, 20, 15}, refused},
        {"the last row decides, and may end at 24", 16, {2026, 6, 5, 20, 15}, 13'500},
        {"a row that is off", 12, {2026, 6, 8, 8, 30}, refused},
        {"a Friday that is worked", 12, {2026, 6, 12, 20, 15}, refused},
        {"a Tuesday in the holidays", 12, {2026, 6, 16, 20, 15}, 2700},
        {"a row that is off, in the holidays", 12, {2026, 6, 17, 8, 30}, 1800},
        {"the day after the holidays", 12, {2026, 6, 18, 20, 15}, refused},
        {"an adult", 18, {2026, 6, 4, 3}, UnlimitedSeconds},
    };
    for (const auto& [what, age, now, secondsLeft] : cases) {
        SetClock(now);
        StoreAge(age);
        const PlayAnswer answer = Agent::CanPlay();
        EXPECT_EQ(answer.allowed, secondsLeft != refused) << what;
        EXPECT_EQ(answer.remainingSeconds, secondsLeft) << what;
    }
}

TEST_F(MinorLimits, TheSwitchesOpenAndCloseThePlayTime) {
    // A Thursday at noon lies outside every window, so any permission below is due to a switch.
    // The switches stay as set from step to step, so each later one has to outweigh those before
    // it.
    SetClock({2026, 6, 4, 12});
    EXPECT_EQ(Agent::CanPlay().message, "请先实名再进行游戏");
    StoreAge(14);
    Rules().LimitChildrenPlay = false;
    EXPECT_EQ(Agent::CanPlay().remainingSeconds, UnlimitedSeconds) << "LimitChildrenPlay is off";

    PlayerBirthNameData::GetData()->PendingData.isPending = true;
    EXPECT_TRUE(Agent::CanPlay().allowed) << "CanPendingPlay is on";
    // A pending identity is held back even though LimitChildrenPlay is still off.
    Rules().CanPendingPlay = false;
    EXPECT_FALSE(Agent::CanPlay().allowed) << "CanPendingPlay is off";
    Rules().IsOpenPlayTimeAddition = false;
    EXPECT_TRUE(Agent::CanPlay().allowed) << "IsOpenPlayTimeAddition is off";
    Rules().IsOpenRealNameTotalFunction = false;
    // With everything off the answer is one day in seconds, not UnlimitedSeconds.
    EXPECT_EQ(Agent::CanPlay().remainingSeconds, 86'400) << "IsOpenRealNameTotalFunction is off";
}

TEST_F(MinorLimits, SpendingBands) {
    // The last value is false, so this band does not limit, and as the later row it wins over the
    // shipped one: at 15 even 999 on top of 999 is allowed.
    Rules().ChildrenPurchaseLimit.push_back({15, 16, 0, 0, false});
    // What is left is the month's limit less what was spent and the price, so 200 - 180 - 20
    // leaves 0 and is still allowed, while 21 is one too many. 60 breaks the limit for a single
    // payment. At 17 a monthly 400 less 30.5 is reported as the whole number 369.
    const struct {
        int age;
        float spent, price;
        bool allowed;
        float left;
        const char* message;
    } cases[] = {
        {7, 0, 0.5f, false, 0, "未满8周岁的用户不能充值"},
        {8, 0, 50, true, 150, "可支付"},
        {12, 180, 20, true, 0, "可支付"},
        {12, 180, 21, false, 0,
         "8周岁以上未满16周岁的用户，单次充值金额不得超过50元人民币，每月充值金额累计不得超过200元"},
        {12, 0, 60, false, 0, "不得超过50元"},
        {15, 999, 999, true, UnlimitedAmount, "可支付"},
        {16, 0, 101, false, 0, "不得超过100元"},
        {17, 0, 30.5f, true, 369, "可支付"},
        {18, 999, 999, true, UnlimitedAmount, "可支付"},
    };
    for (const auto& one : cases) {
        SCOPED_TRACE(&one - cases);
        StoreAge(one.age);
        PlayTimePurchaseData::SetMonthPay(one.spent);
        const PurchaseAnswer answer = Agent::CanPurchase(one.price, false);
        EXPECT_EQ(answer.allowed, one.allowed);
        EXPECT_EQ(answer.remainingAmount, one.left);
        EXPECT_THAT(answer.message, HasSubstr(one.message));
    }
    // With false as second argument the answers come without any prompt.
    EXPECT_EQ(TakeShown(), Shown{});

    StoreAge(12);
    // An age that no band covers is refused, not treated as unlimited.
    Rules().ChildrenPurchaseLimit.clear();
    EXPECT_FALSE(Agent::CanPurchase(1, false).allowed) << "no band";
    LogIn("a visitor");
    EXPECT_FALSE(Agent::CanPurchase(1, true).allowed);
    EXPECT_EQ(TakeShown(), (Shown{"form", "purchase limit 请先实名再进行充值"}));
}

TEST_F(MinorLimits, PlayTimeIsReportedEveryFiveMinutesAndAfterAPurchase) {
    StoreAge(14);
    StartAgent();
    // A stored time that is no number must not stop the reports; the first one is then due at
    // once.
    Data::DataHelper::GetInstance().SetString("ChildrenLastReportPlayTimeUnix", "damaged");
    Shown reports;
    Agent::SetPlayTimePurchaseDataEvent.Add([&](const PlayedTimeReport& report) {
        reports.push_back(Zorvan::Concat(report.day, " ", report.seconds, " ", report.amount));
    });
    // Reports fall due after one minute and again five minutes later, with 60 and 360 seconds
    // played. The loop ends at 480.
    for (int minute = 0; minute < 8; ++minute) {
        Pass(60);
        Agent::Update(60);
    }
    Agent::AddPurchase(12.5f);
    // A purchase dated ten days back is reported for its own day, which has no play time, and with
    // the spending of May.
    Agent::AddPurchase(3, RealNameSundry::GetNow().AddSeconds(-10 * 86'400));
    // No Update runs in these five minutes, so the play time stays 480 while a report falls due
    // again. The second CanPlay must not send another.
    Pass(300);
    Agent::CanPlay(); // whoever asks, a report that is due goes out
    Agent::CanPlay();
    // Reports arrive later than the calls that cause them, so the test waits for five and compares
    // without order.
    ASSERT_TRUE(RunUntil([&] { return reports.size() >= 5; }));
    EXPECT_THAT(reports,
                testing::UnorderedElementsAre("9652 60 0", "9652 360 0", "9652 480 12.5", "9642 0 3", "9652 480 12.5"))
        << "a report holds the play time of its day and the spending of its month";
}

} // namespace Quorlimend::RealName
