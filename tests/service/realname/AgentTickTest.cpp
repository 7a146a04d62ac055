/*
 * Drives the agent's periodic check by hand: a test moves the clock, calls Update and reads what
 * was shown. TakeShown empties the list, so an expectation covers only what came since the list
 * was last taken. An open dialog keeps the agent paused, so its button has to be called before
 * ticks count again. The later tests replace the clock by a server's time, which they deliver
 * request by request.
 */
#include "service/realname/AgentFixture.h"

namespace Quorlimend::RealName {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::StartsWith;

class AgentTick : public AgentTest {
protected:
    // The 5 seconds given to Update do not follow the jump of the clock. Play time and limits are
    // taken from the clock, so a test may leap over many minutes in one tick.
    static void TickAt(int hour, int minute, int second = 0) {
        SetClock({2026, 6, 5, hour, minute, second});
        Agent::Update(5);
    }
};

TEST_F(AgentTick, AMinorIsGreetedRemindedOnceForEachPointAndStopped) {
    StoreAge(14);
    Await(Agent::Start());
    const Dialog greeting = TakeDialog();
    EXPECT_THAT(greeting.content, HasSubstr("剩余时间45分钟。"));
    Agent::ResumeLogic();
    EXPECT_TRUE(Agent::IsPauseLogic()) << "only its button ends the dialog's pause";
    // The dialog is still open, so the five minutes from 20:15 to 20:20 are not counted as play.
    TickAt(20, 20);
    greeting.confirm.second();
    TakeShown();

    // At 20:49:20 there are 10 minutes 40 seconds left until 21:00, too many for the reminder. At
    // 20:49:35 there are 10 minutes 25 seconds, which is near enough, and the tick after it must
    // not repeat the toast.
    TickAt(20, 49, 20);
    EXPECT_EQ(TakeShown(), Shown{});
    TickAt(20, 49, 35);
    TickAt(20, 49, 40);
    EXPECT_EQ(TakeShown(), Shown{"toast 还剩余10分钟游戏时间，请合理安排游戏时间。"});
    TickAt(20, 54, 35);
    TickAt(20, 59, 55);
    EXPECT_EQ(TakeShown(), Shown{"toast 还剩余5分钟游戏时间，请合理安排游戏时间。"});
    TickAt(21, 0);
    EXPECT_THAT(TakeShown(), ElementsAre(StartsWith("limit 根据国家")));
    // From 20:20:00 to 20:59:55 it is 39 minutes 55 seconds, which is 2395 seconds. The tick at
    // 21:00 is refused and adds nothing.
    EXPECT_EQ(PlayTimePurchaseData::GetDailyPlayTime(), 2395) << "from the dialog's end to the last allowed tick";
}

TEST_F(AgentTick, TheGreetingShowsNoTimeWhenThereIsNoLimit) {
    StoreAge(14);
    Rules().LimitChildrenPlay = false;
    Await(Agent::Start());
    EXPECT_THAT(TakeDialog().content, testing::AllOf(HasSubstr("未成年人"), testing::Not(HasSubstr("剩余时间"))));
}

TEST_F(AgentTick, AChildBelowTheAgeRatingMayVerifyAgainOrLeave) {
    StoreAge(10);
    Await(Agent::Start());
    TakeShown();
    Dialog refusal = TakeDialog();
    EXPECT_THAT(refusal.content, HasSubstr("为12周岁以下的用户登录游玩。12周岁及以上"));
    EXPECT_EQ(refusal.option, DialogOption::OnlyDisAgreeBtn);
    EXPECT_EQ(refusal.cancel.first, "退出游戏");
    refusal.cancel.second();
    EXPECT_EQ(TakeShown(), Shown{"quit"});

    // With a scene to go to and one change left, the dialog offers both ways: cancel raises the
    // event instead of quitting, and confirm opens the form.
    Rules().AdditionGotoSceneName = "title";
    PlayerBirthNameData::GetData()->RemainModifyTimes = 1;
    int dismissalCount = 0;
    Agent::CADPAEvent.Add([&] { ++dismissalCount; });
    Agent::CheckCADPALimit(Outcome::Success(), false);
    refusal = TakeDialog();
    EXPECT_EQ(refusal.option, DialogOption::Both);
    refusal.cancel.second();
    refusal.confirm.second();
    EXPECT_EQ(TakeShown(), (Shown{"dialog", "form"}));
    EXPECT_EQ(dismissalCount, 1);

    Agent::AfterVerifyRealNameResultEvent({.ok = true, .message = "", .name = "", .idNumber = ""});
    TakeDialog().cancel.second();
    EXPECT_EQ(TakeShown(), (Shown{"dialog", "quit"})) << "after a verification the scene does not matter";
}

TEST_F(AgentTick, AClockThatWasSetBackStopsAMinorAlsoAfterARestart) {
    StoreAge(14);
    StartAgent();
    TickAt(20, 30);
    // The time of the last tick, 20:30, has to come back from the files, since a restart drops
    // what was in memory.
    Restart();
    StartAgent();
    TickAt(20, 29, 59);
    EXPECT_THAT(TakeShown(), ElementsAre(StartsWith("limit 检测到时间异常")));
    // A player who may still change the identity gets the form with a toast in place of the limit.
    PlayerBirthNameData::GetData()->RemainModifyTimes = 1;
    TickAt(20, 29, 59);
    EXPECT_THAT(TakeShown(), ElementsAre(StartsWith("toast 检测到时间异常"), "form"));
    // A time equal to the last one seen is not earlier, so it passes.
    TickAt(20, 30);
    EXPECT_EQ(TakeShown(), Shown{});

    StoreAge(30);
    TickAt(8, 0);
    EXPECT_EQ(TakeShown(), Shown{}) << "adults may set their clock as they like";
}

TEST_F(AgentTick, TheHeartBeatsWhenItIsDueOrItsLastTimeLiesAhead) {
    StoreAge(30);
    StartAgent();
    Rules().HeartBeatData = {true, 10};
    // The clock stands still during a tick, so the last beat equals the present time only if this
    // very tick sent it.
    const auto beatsAt = [](int minute) {
        TickAt(20, minute);
        return Agent::GetLastHeartTime() == RealNameSundry::GetNow();
    };
    EXPECT_TRUE(beatsAt(20));
    EXPECT_FALSE(beatsAt(29));
    EXPECT_TRUE(beatsAt(30));
    // The last beat, at 20:30, now lies ahead. Waiting until ten minutes after it would keep the
    // heart silent for a quarter of an hour.
    EXPECT_TRUE(beatsAt(25));
}

TEST_F(AgentTick, AfterALogoutNothingResumesTicksOrShowsUntilTheNextLogin) {
    StoreAge(14);
    Await(Agent::Start());
    TakeDialog();
    TakeShown();
    Agent::OnLogout();
    Agent::ResumeLogic();
    Agent::CheckCADPALimit(Outcome::Success(), false);
    // For a player who is logged in, 8:00 would be a clock set back and 22:00 a time past the
    // limit. After the logout neither may show anything.
    TickAt(8, 0);
    TickAt(22, 0);
    EXPECT_TRUE(Agent::IsPauseLogic());
    EXPECT_EQ(TakeShown(), Shown{});

    LogIn("ben");
    Agent::ResumeLogic();
    EXPECT_FALSE(Agent::IsPauseLogic()) << "the dialog that was closed holds it no longer";
    TickAt(22, 1);
    EXPECT_EQ(TakeShown(), (Shown{"form", "limit 请先实名再进行游戏"}));
}

TEST_F(AgentTick, StrictModeDecidesNothingUntilAServerHasToldTheTime) {
    Rules().UseStrictMode = true;
    StoreAge(14);
    StartAgent();
    EXPECT_EQ(Await(Agent::GetServerTime("Internal")).code, 3);
    EXPECT_EQ(Agent::CanPlay().message, "获取服务器数据中，请耐心等待。");
    // At 22:00 a minor would be stopped, but the machine's clock does not count in strict mode,
    // and there is no other time yet.
    TickAt(22, 0);
    EXPECT_EQ(TakeShown(), Shown{});

    // Each request stays open until the test gives it a result or an error, so the test decides
    // when and how it ends.
    std::vector<Zorvan::Completion<ServerTime>> requests;
    Agent::GetServerTimeFix = [&] { return requests.emplace_back().GetTask(); };
    std::vector<int> codes;
    Agent::GetServerTimeEvent.Add([&](int code, DateTime, const std::string&) { codes.push_back(code); });
    const auto failing = Agent::CheckNeedGetServerTime();
    EXPECT_EQ(loadingCount, 1);
    // The error reaches the caller, yet the loading sign must go all the same.
    requests.at(0).SetError(std::runtime_error("offline"));
    EXPECT_THROW(Await(failing), std::runtime_error);
    EXPECT_EQ(loadingCount, 0);

    const auto first = Agent::GetServerTime("AutoRefresh"), second = Agent::GetServerTime("Internal");
    ASSERT_EQ(requests.size(), 2u) << "the two share a request";
    // The machine says Friday 22:00, the server Thursday 20:30. The earlier time is taken as it
    // is, and on a Thursday a minor may not play.
    const DateTime thursday = DateTime::FromParts({2026, 6, 4, 20, 30});
    requests[1].SetResult(ServerTime{thursday, 0});
    EXPECT_EQ(Await(second).time, thursday);
    // The failed request reports -100. The shared one reports its 0 once, although two callers
    // waited for it.
    EXPECT_EQ(codes, (std::vector{-100, 0}));
    Agent::Update(5);
    EXPECT_THAT(TakeShown(), ElementsAre(StartsWith("limit 根据国家")))
        << "by the server's time, which is no tampering";

    const auto refresh = Agent::GetServerTime("AutoRefresh");
    requests.at(2).SetResult(ServerTime{{}, 7});
    EXPECT_FALSE(Agent::CheckStrictMode());
    // The failed refresh no longer matters then, because a time was fetched before it.
    Agent::IsRequireEveryRefreshServerTime = false;
    EXPECT_TRUE(Agent::CheckStrictMode());
}

TEST_F(AgentTick, NoRulesTurnStrictModeOnOnceTheProgramHasTurnedItOff) {
    // This has to stand before the rules ask for strict mode. No server tells the time here, so
    // the limit at 22:00 can only come from the machine's clock.
    RealNameSundry::SetUseStricMode(false);
    Rules().UseStrictMode = true;
    StoreAge(14);
    StartAgent();
    TickAt(22, 0);
    EXPECT_THAT(TakeShown(), ElementsAre(StartsWith("limit")));
}

} // namespace Quorlimend::RealName
