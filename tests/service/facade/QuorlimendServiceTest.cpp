/*
 * Boots the whole service facade against a real back end on this machine, through the same
 * settings and distribution files that are shipped. Bootstrap reads the configuration, creates the
 * one facade and starts its core; the tests then ask the core, edit the back end's content or
 * break something and boot again. Boot waits for the result and throws the error of a failed
 * start, while calling Bootstrap directly leaves the task to be examined. Clock, Java activity,
 * settings and facade are shared by the process, so the fixture resets them around each test.
 */
#include <gmock/gmock.h>

#include "LocalBackend.h"
#include "SceneTest.h"
#include "engine/content/Assets.h"
#include "engine/platform/Java.h"
#include "engine/storage/Files.h"
#include "service/agents/AgentHub.h"
#include "service/config/SdkConfigManager.h"
#include "service/config/ServiceFolders.h"
#include "service/facade/QuorlimendService.h"
#include "service/transport/TestServer.h"

namespace Generated::QuorlimendSdkClient {
namespace {

using Quorlimend::Services::Core::ApiException;
using Quorlimend::Services::Core::FromHttpRequest;
using testing::HasSubstr;
using Zorvan::Data;
using Zorvan::DateTime;
using Zorvan::ServiceSettings;
using Zorvan::SystemLanguage;

class QuorlimendServiceTest : public Zorvan::SceneTest {
protected:
    ~QuorlimendServiceTest() override {
        DateTime::UseRealClock();
        Zorvan::Java::Reset();
    }

    static std::shared_ptr<QuorlimendService> Boot() {
        return QuorlimendService::Bootstrap(SystemLanguage::English).GetResult();
    }
    // Starts from the back end's own settings file each time, so changes do not add up from one
    // call to the next and the untouched settings still lead to the back end.
    void ChangeSetting(std::string_view name, Data value) const {
        Data settings = Data::ParseFile(backend.GetSettingsFile());
        settings.Set(name, std::move(value));
        ServiceSettings::SetOverrides(settings);
    }
    // Returns the error number of a time request that has to fail; a success leaves no error and
    // so fails the test.
    static int AskTimeInVain(QuorlimendService& service) {
        return FromHttpRequest<ApiException>(service.Core->GetTimeClient().UtcNowAsync())
            .GetResult()
            .Error.value()
            .Result.Error;
    }

    // Declared before the back end, so the folders are in place when it is made and outlive it.
    Zorvan::ServiceFolders folders;
    Zorvan::LocalBackend backend;
    Zorvan::LogCapture log;
};

TEST_F(QuorlimendServiceTest, TheCoreFetchesFromTheRealBackEndAndSeesItsEdits) {
    backend.SetContent("distro", R"({"allowNewPlayer": false, "newPlayerDenyMessage": "Full"})");
    // The clock is moved a day ahead to show that the time really comes from the back end and
    // follows the set clock. The second allowed below covers rounding, and the minute above covers
    // the run of the test.
    const DateTime tomorrow = DateTime::UtcNow().AddSeconds(86400);
    DateTime::SetUtcNow(tomorrow);
    Zorvan::Network::SetReachable(false); // a laptop without a connection
    const auto core = Boot()->Core;
    const auto grant = DuveRed::Config::GrantTypesExtension::GetPasswordAuth(core->GameConfig->Distro.GrantTypes);
    EXPECT_EQ(grant->AllowRegister.value().DisabledWarning, "Full");

    const auto now = core->GetUtcDateTimeFromRemoteServer().First().GetResult();
    EXPECT_GE(now.GetUtc(), tomorrow.AddSeconds(-1));
    EXPECT_LT(now.GetUtc(), tomorrow.AddSeconds(60));

    const auto news = core->FetchAnnouncements(now);
    const auto shipped = news.First().GetResult().Unwrap();
    ASSERT_EQ(shipped.size(), 1u);
    EXPECT_EQ(shipped[0].AnnouncementKind, 1);
    EXPECT_FALSE(shipped[0].Id.IsEmpty());
    // The same observable is used again below; each First asks anew and so sees the edit without
    // another boot.
    backend.SetContent("announcements", R"([{"title": "Feast", "payload": "At the inn"}])");
    EXPECT_EQ(news.First().GetResult().Unwrap().at(0).Payload, "At the inn");

    const auto configuration = core->FetchServerDynamicConfig<std::map<std::string, int>>();
    EXPECT_TRUE(configuration.First().GetResult().Unwrap().empty());
    backend.SetContent("configurations", R"({"gold": 2})");
    EXPECT_EQ(configuration.First().GetResult().Unwrap().at("gold"), 2);

    const std::string survey = ServiceSettings::Get("questionnaireUrl").AsText();
    // The answer is the address of a page, and the back end has to serve that page too.
    EXPECT_EQ(backend.Send("GET", core->GetQuestionnaire(survey).First().GetResult()).status, 200);
    EXPECT_FALSE(core->IsAnswered(survey).First().GetResult());
    backend.SetContent("questionnaire", R"({"answered": true})");
    EXPECT_TRUE(core->IsAnswered(survey).First().GetResult());
    // The errors of a fetch could be swallowed on the way, so a run without trouble must also
    // leave no warning.
    EXPECT_EQ(log.GetText(Zorvan::LogLevel::Warning), "");
}

TEST_F(QuorlimendServiceTest, AServerWithAnotherRootGetsNoRequestEvenIfTheMachineTrustsIt) {
    const auto root = Zorvan::Backend::Certificate::MakeRoot("Impostor");
    // The process now accepts this root, and the certificate names the right host, so the refusal
    // must come from a stricter check of the client's own. Error 32 is the number of a TLS
    // failure, and the empty request list shows that the connection ended before anything was
    // sent.
    Zorvan::ServerTrust::AddRoots(root.ToPem());
    Quorlimend::TestServer impostor(&Quorlimend::TestServer::Nothing,
                                    {root.Issue({.name = "localhost", .hosts = {"localhost"}}), root});
    ChangeSetting("endpointPort", int{impostor.GetPort()});
    EXPECT_EQ(AskTimeInVain(*Boot()), 32);
    EXPECT_TRUE(impostor.TakeRequests().empty());
}

TEST_F(QuorlimendServiceTest, ADeadServerDoesNotFailTheBootstrapAndIsReachedOnceItIsBack) {
    // The core asks the server while it starts, so the boot must get over that failure. The same
    // facade is then used after the restart, which shows that it keeps no lasting state of
    // failure.
    backend.Stop();
    const auto service = Boot();
    EXPECT_EQ(AskTimeInVain(*service), 30);
    backend.Start();
    EXPECT_TRUE(service->Core->GetTimeClient().UtcNowAsync().GetResult().Time);
}

TEST_F(QuorlimendServiceTest, ThereIsOneFacadeFromTheFirstBootstrapOn) {
    EXPECT_THAT(&QuorlimendService::GetSdk, testing::ThrowsMessage<std::logic_error>("先调用初始化"));
    const auto first = QuorlimendService::Bootstrap(SystemLanguage::Chinese);
    // The first task has not been awaited yet, but the facade can already be had.
    QuorlimendService& service = QuorlimendService::GetSdk();
    // A later call returns the existing facade and ignores its language, which is why the header
    // checked below is still Chinese.
    const auto second = QuorlimendService::Bootstrap(SystemLanguage::English);
    EXPECT_TRUE(second.IsDone());
    EXPECT_EQ(first.GetResult().get(), &service);
    EXPECT_EQ(second.GetResult().get(), &service);

    const auto http = service.Core->Client.Client.AsHttpClient();
    EXPECT_EQ(http->timeout, std::chrono::seconds(10));
    EXPECT_EQ(http->GetDefaultHeaders().Get("x-game-lang"), "Chinese");
    // Both calls act on the client that is already in use. AddContext replaces the value despite
    // its name, so a single "other" remains.
    service.SwitchCoreLanguage(SystemLanguage::German).AddContext("x-game-id", "other");
    EXPECT_EQ(http->GetDefaultHeaders().Get("x-game-lang"), "German");
    EXPECT_THAT(http->GetDefaultHeaders().GetValues("x-game-id"), testing::ElementsAre("other"));
}

TEST_F(QuorlimendServiceTest, SettingsThatCannotBeUsedSafelyFailTheBootstrapByName) {
    // An address without TLS, an empty one, a port above 65535 and a port given as text are each
    // refused, and the message must quote the name of the setting so that it can be found.
    const std::pair<std::string, Data> cases[] = {
        {"endpoint", "http://localhost"}, {"endpoint", ""}, {"endpointPort", 70000}, {"endpointPort", "443"}};
    for (const auto& [name, value] : cases) {
        ChangeSetting(name, value);
        EXPECT_THAT(&Boot, testing::ThrowsMessage<std::invalid_argument>(HasSubstr('"' + name + '"')));
    }
    EXPECT_THAT(log.GetErrors(), HasSubstr("\"endpoint\""));
}

TEST_F(QuorlimendServiceTest, ABootstrapSucceedsOnceTheConfigurationIsMended) {
    const std::string file = folders.GetAsset("distroConfig.bytes"), sound = Zorvan::Files::ReadText(file);
    std::filesystem::remove(file);
    // The services start again without a distribution. The hub must still appear, and only the
    // bootstrap reports the failure.
    Zorvan::ServiceReset::Restart();
    ASSERT_TRUE(Zorvan::Scenes::FindByName("AgentHub"));
    EXPECT_TRUE(QuorlimendService::Bootstrap(SystemLanguage::English).GetError());
    // Now the file exists but holds no usable distribution, which must fail like an absent one.
    Zorvan::Files::Write(file, "AAAAAAAAAAA=");
    EXPECT_TRUE(QuorlimendService::Bootstrap(SystemLanguage::English).GetError());

    Zorvan::Files::Write(file, sound);
    // Neither failure may be remembered: the next boot reads the file again and completes the
    // hub's initialization as well.
    EXPECT_TRUE(Boot()->Core->AgentAdaptor.AgentHub->IsInited());
}

TEST_F(QuorlimendServiceTest, AFailedStartUpIsRunAgainByTheNextBootstrap) {
    DuveRed::Config::SdkConfigManager::GetGameConfig()->Distro.SubDistroInfos.emplace()["7"].Id = "north";
    int calls = 0;
    const auto activity = std::make_shared<Zorvan::JavaObject>("Activity");
    activity->Define("callGetChannelId", [&](const auto&) {
        // The first two boots fail in the activity and the third gets the channel, whose
        // distribution is "north". A fourth boot finds the start-up done and does not ask again,
        // so the count stays at 3.
        if (++calls < 3) throw Zorvan::JavaError("not yet");
        return std::string("7");
    });
    Zorvan::Java::SetActivity(activity);
    EXPECT_THROW(Boot(), Zorvan::JavaError);
    EXPECT_THROW(Boot(), Zorvan::JavaError);
    EXPECT_EQ(Boot()->Core->Context.GetDistroId(), "north");
    Boot();
    EXPECT_EQ(calls, 3);
}

TEST_F(QuorlimendServiceTest, APlainConfigurationBootsTooAndItsSecretsStayOutOfTheLog) {
    // The plain configuration is looked up among the assets, so the test's own folder has to be
    // one of them.
    Zorvan::Assets::AddFolder(folders.GetAsset(""));
    // The file does not exist yet; the failure must not keep the second attempt from succeeding
    // once it is written.
    EXPECT_TRUE(QuorlimendService::Bootstrap("plain.json", SystemLanguage::English).GetError());
    EXPECT_THAT(log.GetErrors(), HasSubstr("game config parse failed"));

    Zorvan::Files::Write(
        folders.GetAsset("plain.json"),
        R"({"id": "plain", "version": "9", "distro": {"buildConfig": {"appParams": {"key": "secret"}}}})");
    const auto service = QuorlimendService::Bootstrap("plain.json", SystemLanguage::English).GetResult();
    EXPECT_EQ(service->Core->Context.GetGameId() + " " + service->Core->Context.GetGameVersion(), "plain 9");
    // The log is captured from the start of the test, so this covers the failed attempt and the
    // successful one.
    EXPECT_THAT(log.GetText(), testing::Not(HasSubstr("secret")));
}

} // namespace
} // namespace Generated::QuorlimendSdkClient
