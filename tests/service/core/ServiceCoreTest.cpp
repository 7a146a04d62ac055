/*
 * Runs the service core against scripted answers and checks what it makes of them: registration
 * rules, announcements, server time, questionnaires and remote configuration. Start replaces the
 * core and can change its distribution beforehand, and EnsureInitialized then applies what the
 * server and the Android activity say. Fetches are observables that send a request for each
 * subscription, so a test can keep one, change the reply and await it again. The date checks at
 * the end need neither core nor server.
 */
#include "CoreTest.h"
#include "engine/platform/Java.h"
#include "service/agents/AgentHub.h"

namespace Quorlimend::Services::Core {
namespace {

using DuveRed::Config::DistroInfo;
using DuveRed::Config::GrantTypesExtension;
using Zorvan::DateTime;
using Zorvan::DateTimeOffset;

TEST_F(CoreTest, OnlyAClearRefusalOfTheServerClosesRegistration) {
    // Registration is closed only by a readable answer with status 200 that says false and brings
    // the message for the player. Failing or damaged answers leave it open, so trouble with the
    // server locks nobody out.
    const std::pair<Answer, bool> cases[] = {
        {{200, R"({"allowLogin": false})"}, false},
        {{500, R"({"allowNewPlayer": false})"}, false},
        {{200, R"({"allowNewPlayer": null})"}, false},
        {{200, R"({"allowNewPlayer": false, "loginDenyMessage": null})"}, false},
        {{200, "<html>"}, false},
        {{.breaksAfter = 5}, false},
        {{200, R"({"allowNewPlayer": false, "newPlayerDenyMessage": "Full"})"}, true},
    };
    for (const auto& [answer, isClosed] : cases) {
        // The rule is removed first, so one that is present afterwards must come from the server's
        // answer.
        Start(
            [](DistroInfo& distro) { GrantTypesExtension::GetPasswordAuth(distro.GrantTypes)->AllowRegister.reset(); });
        Reply(answer);
        core->EnsureInitialized().GetResult();
        const auto& rule = GrantTypesExtension::GetPasswordAuth(core->GameConfig->Distro.GrantTypes)->AllowRegister;
        EXPECT_EQ(rule && rule->Disabled && rule->DisabledWarning == "Full", isClosed) << answer.body;
        EXPECT_EQ(rule.has_value(), isClosed) << answer.body;
    }
    EXPECT_EQ(server.TakeRequests().back(), "POST /Distro/Setting");
    // Without grant types there is no password rule to change, and initialization must pass over
    // that.
    Start([](DistroInfo& distro) { distro.GrantTypes.reset(); });
    EXPECT_NO_THROW(core->EnsureInitialized().GetResult());
}

TEST_F(CoreTest, TheWaitForTheHubLooksThirtyTimesOnTheMainThread) {
    Start([](DistroInfo& distro) {
        // One account agent is configured, so there is something to wait for; its success message
        // comes from the listener below.
        distro.BuildConfig.accountAgentConfigs = {std::make_shared<DuveRed::Config::AccountAgentConfig>()};
    });
    core->AgentAdaptor.retryPause = std::chrono::milliseconds(1);
    int looks = 0;
    const int listener = Zorvan::Log::AddListener([&](const Zorvan::Log::Line& line) {
        if (!line.text.starts_with("Called and retrying... ")) return;
        EXPECT_TRUE(Zorvan::MainThread::IsCurrent());
        // The count runs on across both waits. The first uses up looks 1 to 30 and gives false;
        // the second begins at 31, and during its ninth look, number 39, the success is posted.
        // The post runs after that look, so number 40 sees it, or 41 if a look was already queued
        // ahead of it.
        if (++looks == 39)
            Zorvan::MainThread::Post([&] { core->AgentAdaptor.AgentHub->GetAccount().recvSdkInitSuccess(""); });
    });
    EXPECT_FALSE(Await(core->AgentAdaptor.EnsureInitialized()));
    EXPECT_EQ(looks, 30);
    // A longer pause gives the posted success time to run between two looks.
    core->AgentAdaptor.retryPause = std::chrono::milliseconds(20);
    EXPECT_TRUE(Await(core->AgentAdaptor.EnsureInitialized()));
    EXPECT_THAT(looks, testing::AnyOf(40, 41));
    // The listener refers to local variables and must go before they do.
    Zorvan::Log::RemoveListener(listener);
}

TEST_F(CoreTest, ABlendedDistributionTakesTheIdOfItsChannel) {
    // Channel "7" has a distribution of its own, which renames the whole to "north". Channel "8"
    // has none and keeps the shipped id "desktop".
    for (const auto& [channel, id] : {std::pair{"7", "north"}, {"8", "desktop"}}) {
        Start([](DistroInfo& distro) { distro.SubDistroInfos.emplace()["7"].Id = "north"; });
        const auto activity = std::make_shared<Zorvan::JavaObject>("Activity");
        activity->Define("callGetChannelId", [text = std::string(channel)](const auto&) { return text; });
        Zorvan::Java::SetActivity(activity);
        core->EnsureInitialized().GetResult();
        Zorvan::Java::Reset();
        EXPECT_EQ(core->GameConfig->Distro.Id, id);
        // This client was prepared before the initialization, so its header has to follow the new
        // id.
        EXPECT_EQ(http->GetDefaultHeaders().Get("x-distro-id"), id);
    }
}

TEST_F(CoreTest, AnnouncementsAreValidAtBothEndsOfTheirTime) {
    // The moment asked about is 12:00:00 UTC. 20:00 at +08:00 is that same instant, so the first
    // entry is valid, as is the last, which ends right then; one second further on either side is
    // out. A bound that is null or absent sets no limit.
    Reply({200, R"([
        {"title": "begins now", "availableSince": "2030-05-01T20:00:00+08:00", "availableUntil": null},
        {"title": "too early", "availableSince": "2030-05-01T12:00:01Z"},
        {"title": "too late", "availableUntil": "2030-05-01T11:59:59Z"},
        {"title": "ends now", "availableUntil": "2030-05-01T12:00:00Z", "announcementMultiLangKind": 9}])"});
    const auto fetch = core->FetchAnnouncements(DateTimeOffset::FromUtc(DateTime::FromParts({2030, 5, 1, 12})));
    EXPECT_TRUE(server.TakeRequests().empty()) << "the work waits for a subscription";
    std::string titles;
    for (const auto& news : Await(fetch).Unwrap()) titles += news.Title.value() + "; ";
    EXPECT_EQ(titles, "begins now; ends now; ");

    Reply({200, "[]"});
    EXPECT_TRUE(Await(fetch).IsOk());
    // An id that cannot be read fails the whole fetch, but as an InternalError that carries the
    // exception, not as one thrown at the subscriber.
    Reply({200, R"([{"id": null}])"});
    const auto failure = Await(fetch).Error;
    EXPECT_EQ(failure.Error, FetchAnnouncementsErrorKind::InternalError);
    EXPECT_TRUE(failure.Exception);
}

TEST_F(CoreTest, TheServersTimeMustBeANumberWithinTheCalendar) {
    // The time is a text of milliseconds since 1970, so "1500" is one and a half seconds. The
    // largest accepted value here is the last second of the year 9999, and one second more is
    // refused. -62135596800001 lies one millisecond before the year 1, and the last number is the
    // largest of 64 bits, which must not overflow on the way.
    const std::pair<const char*, const char*> cases[] = {
        {R"("1500")", "1970-01-01T00:00:01.5+00:00"},
        {R"("-1000")", "1969-12-31T23:59:59+00:00"},
        {R"("253402300799000")", "9999-12-31T23:59:59+00:00"},
        {R"("253402300800000")", "error"},
        {R"("-62135596800001")", "error"},
        {R"("9223372036854775807")", "error"},
        {R"("noon")", "error"},
        {"null", "error"},
    };
    for (const auto& [time, expected] : cases) {
        Reply({200, Zorvan::Concat(R"({"time": )", time, "}")});
        const auto task = core->GetUtcDateTimeFromRemoteServer().First();
        // Wait does not throw, so the loop can look at the error of a failed task; GetResult would
        // raise it.
        task.Wait();
        EXPECT_EQ(task.GetError() ? "error" : task.GetResult().ToString(), expected);
    }
}

TEST_F(CoreTest, OnlyAnAnsweredQuestionnaireIsRemembered) {
    EXPECT_FALSE(Await(core->IsAnswered("")));
    for (const Answer& answer : {Answer{500}, Answer{200, "{}"}}) {
        Reply(answer);
        EXPECT_FALSE(Await(core->IsAnswered("survey")));
    }
    Reply({200, R"({"answered": true})"});
    EXPECT_TRUE(Await(core->IsAnswered("survey")));
    // The two failed attempts and the final yes make three, so the empty address was answered
    // without a request.
    EXPECT_EQ(server.TakeRequests().size(), 3u);

    // The new core shares the data folder with the old one, where the yes is kept. The server now
    // fails, yet it is not even asked about this survey.
    Start();
    Reply({500});
    EXPECT_TRUE(Await(core->IsAnswered("survey")));
    EXPECT_TRUE(server.TakeRequests().empty());
    EXPECT_FALSE(Await(core->IsAnswered("another")));
}

TEST_F(CoreTest, TheRemoteConfigurationTellsAWrongShapeFromOtherFailures) {
    using Kind = FetchConfigurationsErrorKind;
    const auto fetch = core->FetchServerDynamicConfig<std::map<std::string, int>>();
    // The configuration is JSON inside a text. "[]" can be parsed but is no map, which is the
    // wrong shape; "{" cannot be parsed at all and counts as unknown, like an object in place of
    // the text.
    const std::pair<Answer, Kind> cases[] = {
        {{200, R"({"configurations": "[]"})"}, Kind::JsonSerializationError},
        {{200, R"({"configurations": "{"})"}, Kind::UnknownError},
        {{200, R"({"configurations": {}})"}, Kind::UnknownError},
        {{200, "{}"}, Kind::UnknownError},
        {{500}, Kind::UnknownError},
    };
    for (const auto& [answer, kind] : cases) {
        Reply(answer);
        EXPECT_EQ(Await(fetch).Error.Error, kind) << answer.body;
    }
    Reply({200, R"({"configurations": "{\"gold\": 2}"})"});
    EXPECT_EQ(Await(fetch).Unwrap().at("gold"), 2);
}

TEST(DateCheckTest, DaysLastTwentyFourHoursAndWeeksBeginOnMonday) {
    using Checks = QuorlimendServiceCore;
    // It is half an hour before midnight on the last day of a week, so small steps cross both
    // borders: 60 seconds stay within the day, 3600 reach Monday at 00:30.
    const DateTime sunday = DateTime::FromParts({2024, 3, 10, 23, 30});
    EXPECT_TRUE(Checks::HasPassedOneDay(sunday, sunday.AddSeconds(86400)));
    EXPECT_FALSE(Checks::HasPassedOneDay(sunday, sunday.AddSeconds(86399)));
    // An earlier time does not count as a day passed, even when it is 25 hours away.
    EXPECT_FALSE(Checks::HasPassedOneDay(sunday, sunday.AddSeconds(-90000)));
    EXPECT_TRUE(Checks::IsAfterAndSameDay(sunday.AddSeconds(60), sunday));
    EXPECT_FALSE(Checks::IsAfterAndSameDay(sunday, sunday));
    EXPECT_FALSE(Checks::IsAfterAndSameDay(sunday.AddSeconds(3600), sunday));
    EXPECT_TRUE(Checks::IsInSameWeek(sunday, DateTime::FromParts({2024, 3, 4})));
    EXPECT_FALSE(Checks::IsInSameWeek(sunday, DateTime::FromParts({2024, 3, 11})));
}

} // namespace
} // namespace Quorlimend::Services::Core
