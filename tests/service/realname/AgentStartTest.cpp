/*
 * Checks what the agent asks, shows and keeps when it starts, with a server that answers, fails,
 * talks nonsense or stalls. A test prepares what it needs of the stored record, the rules and the
 * scripted replies, then starts the agent and reads the shown list, the RPC numbers or the
 * player's age. Agent, rules and clock are static, so an age or a reply that is set after the
 * start comes too late for it. The last test goes through the driver and the frame loop instead of
 * calling Start itself.
 */
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Time.h"
#include "service/realname/AgentFixture.h"
#include "service/realname/agent/OstraRealName.h"
#include "service/realname/agent/RealNameWrapper.h"
#include "service/transport/BaseApi.h"

namespace Quorlimend::RealName {

using Base::BaseApi;
using testing::HasSubstr;
using testing::StartsWith;
using Wrapper::RealNameWrapper;

// BaseApi keeps the port in a static that outlives a test, so it is noted when the fixture is
// built and put back when it goes. Otherwise the next test would look for a server that has
// stopped.
class AgentStart : public AgentTest {
protected:
    const std::uint16_t usualPort = BaseApi::DNS_PORT;
    ~AgentStart() override { BaseApi::DNS_PORT = usualPort; }

    // Without a default server in the rules the agent has to search for one at this address first,
    // which gives the tests a step that they can hold back or let fail.
    void LookServerUpAt(std::uint16_t port) {
        Rules().DefaultRealNameSvr.clear();
        BaseApi::DNS_IP = "127.0.0.1";
        BaseApi::DNS_PORT = port;
    }
};

TEST_F(AgentStart, AVisitorGetsTheFormOnceTheServerHasBeenAsked) {
    Await(Agent::Start());
    EXPECT_TRUE(Agent::IsInit());
    EXPECT_EQ(server.TakeRpcs(), (std::vector{163, 163})) << "for the account and for the device";
    EXPECT_EQ(TakeShown(), Shown{"form"});

    EXPECT_TRUE(Agent::Start().IsDone());
    EXPECT_EQ(TakeShown(), Shown{});
}

TEST_F(AgentStart, AnAdultStartsWithoutARequest) {
    StoreAge(30);
    // Nothing is awaited here: a stored adult needs no reply, so the task has to be done when the
    // call returns.
    EXPECT_TRUE(Agent::Start().IsDone());
    EXPECT_TRUE(Agent::IsInit());
    EXPECT_EQ(TakeShown(), Shown{});
    EXPECT_TRUE(server.TakeRpcs().empty());
}

TEST_F(AgentStart, OfTheStoredIdentityAndTheServersTheOlderOneStays) {
    // With 13 stored and 16 served the reply replaces the record; the other way round the record
    // stays. Both rounds end at 16.
    for (const auto& [stored, served] : {std::pair(13, 16), std::pair(16, 13)}) {
        Restart();
        StoreAge(stored);
        server.Reply(163, ScriptedServer::Identity(BirthOfAge(served)));
        StartAgent();
        EXPECT_EQ(PlayerBirthNameData::Age(), 16);
    }
}

TEST_F(AgentStart, ASecondInitDuringTheSearchWaitsForTheFirst) {
    LookServerUpAt(server.GetPort());
    int startCount = 0;
    Agent::InitResultEvent.Add([&] { ++startCount; });
    // While the lock is held the search gets no answer, so both calls to Init surely fall into it.
    // It must be given up before the wait, or the wait could not end.
    auto held = server.Hold();
    const Zorvan::Task<> first = Agent::Init(), second = Agent::Init();
    held.unlock();
    Await(second);
    EXPECT_TRUE(first.IsDone());
    EXPECT_EQ(startCount, 1);
    // One handler shows that the agent subscribed once; with two, each result would be handled
    // twice.
    EXPECT_EQ(Agent::VerifyRealNameResultEvent.Get()->size(), 1u);
    EXPECT_EQ(TakeShown(), Shown{"form"});
}

TEST_F(AgentStart, AfterAFailedSearchTheNextRequestRepeatsOnlyTheSearch) {
    TestServer down([](const TestServer::Request&) { return TestServer::Answer{503}; });
    LookServerUpAt(down.GetPort());
    StartAgent();
    EXPECT_TRUE(Agent::IsInit());

    LookServerUpAt(server.GetPort());
    server.Reply(163, ScriptedServer::Identity(BirthOfAge(30)));
    // It is added after the first start, so it fires only if the request below runs the whole
    // start again.
    Agent::InitResultEvent.Add([] { ADD_FAILURE() << "the agent started again"; });
    EXPECT_TRUE(Await(Agent::GetRealNameInfo()).ok);
    EXPECT_TRUE(PlayerBirthNameData::IsAdult());
    EXPECT_EQ(Agent::VerifyRealNameResultEvent.Get()->size(), 1u);
}

TEST_F(AgentStart, AnErrorInTheCheckSkipsNeitherTheStartNorWhatFollows) {
    struct FailingChannel : RealNameWrapper {
        // The exception comes straight out of the call to the channel, so the start itself has to
        // catch and log it.
        void RequesetChannelRealName() override { throw std::runtime_error("no channel"); }
    };
    RealNameWrapper::SetWrapper(std::make_shared<FailingChannel>(), true);
    Rules().RealNameInfoFrom = RealNameInfoFrom::Channel;
    StartAgent();
    EXPECT_THAT(ReadLog(), HasSubstr("初始化报错no channel"));
    EXPECT_TRUE(Agent::IsInit());
    EXPECT_FALSE(RealNameWrapper::OnChannelPlayedTime.IsEmpty());
    EXPECT_NE(PlayerBirthNameData::GetData()->OriginUnix, 0) << "the records were tidied";
}

TEST_F(AgentStart, ADeadOrRavingServerLeavesTheStoredRecordToDecide) {
    // These are the seven bytes that also open a request of RPC 163: 87, A3 and five zeros. What
    // follows them is the body.
    const std::string header = "87A30000000000";
    const TestServer::Answer answers[] = {
        {500},
        {200, ""},
        {200, "<html>Sign in to this network</html>"},
        {.body = std::string(99, 'x'), .breaksAfter = 20},
        {200, FromHex(header + "0100")},
        {200, FromHex(header + ScriptedServer::Identity(std::numeric_limits<std::int64_t>::min()))},
        {200, FromHex(header + ScriptedServer::Identity(400'000'000'000))},
        {200, FromHex("00000080"
                      "0102030405")},
    };
    // This is a Thursday, when a minor may not play, so the dialog below proves that the stored
    // age of 14 was applied.
    SetClock({2026, 6, 4, 12});
    for (const TestServer::Answer& answer : answers) {
        SCOPED_TRACE(&answer - answers);
        server.AlwaysAnswer(answer);
        Restart();
        StoreAge(14);
        Await(Agent::Start());
        EXPECT_TRUE(Agent::IsInit());
        EXPECT_EQ(PlayerBirthNameData::Age(), 14);
        EXPECT_THAT(TakeDialog().content, HasSubstr("只能在周五"));

        // This user has no record to fall back on, so the same answers must neither verify an
        // adult's number nor open the game.
        LogIn("a visitor");
        EXPECT_FALSE(Await(Agent::VerifyRealNameInfo(CardName, AdultNumber, IdentifyType::IdCard)).ok);
        EXPECT_FALSE(Agent::CanPlay().allowed);
        EXPECT_EQ(loadingCount, 0);
    }
}

TEST_F(AgentStart, ASlowServerDelaysTheStartOnlySoLong) {
    SetClock({2026, 6, 4, 12});
    StoreAge(14);
    server.AlwaysAnswer({.body = "never", .stallsAfter = 0});
    // The server sends nothing at all, so only this limit ends the start, which then goes on with
    // the stored age.
    Agent::startTimeout = std::chrono::milliseconds(200);
    const Zorvan::Task<> start = Agent::Start();
    Agent::Update(5);
    EXPECT_EQ(TakeShown(), Shown{}) << "it has not started";

    ASSERT_TRUE(start.WaitFor(std::chrono::seconds(8)));
    Agent::Update(5);
    EXPECT_THAT(TakeShown(), testing::ElementsAre(StartsWith("limit 根据国家")));
}

TEST_F(AgentStart, TheDriverStartsOnceTicksByRealTimeAndClosesTheSpan) {
    using Driver = OstraRealName::OstraRealName;
    Zorvan::Scenes::Clear();
    StoreAge(14);
    int startCount = 0, tickCount = 0;
    Driver::AfterRealNameAgentInit.Add([&] { ++startCount; });
    Driver::OnUpdate.Add([&] { ++tickCount; });
    Driver& driver = *Driver::GetInst();
    // Init, the first frame and the focus follow each other closely, but only one start may come
    // of them.
    driver.Init();
    Zorvan::FrameLoop::Step(0.1f);
    driver.OnFocus(true);
    EXPECT_EQ(startCount, 1);
    ASSERT_TRUE(RunUntil([] { return Agent::IsInit(); }));
    TakeDialog().confirm.second();

    // With the scale at 0 the game's time stands still, so ticks can only come from real time. The
    // 110 frames of 0.1 seconds make 11 seconds, enough for two ticks of 5 seconds.
    Zorvan::Time::SetScale(0);
    for (int frame = 0; frame < 110; ++frame) Zorvan::FrameLoop::Step(0.1f);
    EXPECT_EQ(tickCount, 2);

    driver.OnPause(true);
    Pass(600);
    driver.OnPause(false);
    Agent::PauseLogic(); // an identity card is being checked, and the check ends behind another window
    driver.OnPause(true);
    // This resume comes while the program is in the background and must not open a span, or the
    // 600 seconds that follow would count as play.
    Agent::ResumeLogic();
    Pass(600);
    driver.OnPause(false);
    Pass(30);
    // Clearing the scenes takes the driver away, which has to close the open span. Only the 30
    // seconds since the last return count, none of the two absences of 600.
    Zorvan::Scenes::Clear();
    EXPECT_EQ(PlayTimePurchaseData::GetDailyPlayTime(), 30);
    EXPECT_FALSE(PlayTimePurchaseData::GetData()->HasOpenSpan());
}

} // namespace Quorlimend::RealName
