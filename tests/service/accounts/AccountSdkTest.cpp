#include "engine/core/Describe.h"
#include "engine/host/Driver.h"
#include "engine/tasks/MainThread.h"
#include "service/accounts/AccountsFixture.h"
#include "service/accounts/screens/NewUIEventEnum.h"
#include "service/accounts/screens/kit/UIWindowDialog.h"
#include "service/accounts/utils/EventSystem.h"
#include "service/agents/AgentHub.h"

namespace DuveRed::Agent {

/// A channel that does what the test tells it to.
class SteamAccountAgent final : public BaseAccountAgent {
    ZORVAN_CLASS(SteamAccountAgent, BaseAccountAgent)
public:
    bool answersAtOnce = false, failsToConfirm = false;

    bool IsSdkInited() const override { return true; }
    void callLogin(const std::string&) override {
        if (answersAtOnce) recvLogin("early");
    }
    void callLoginConfirmSuccess(const std::string&) override {
        if (failsToConfirm) throw std::runtime_error("the channel is gone");
    }
};
ZORVAN_FIELDS(SteamAccountAgent, answersAtOnce);

} // namespace DuveRed::Agent

namespace Quorlimend::Services::Accounts {
namespace {

class AccountSdkTest : public ScriptedAccounts {
protected:
    using Kind = UniversalSdkType;

    DuveRed::Agent::AgentHub& Hub() const { return Manager().GetAgentHub(); }
    /// Starts with two channels, Steam and Google, and returns the first.
    DuveRed::Agent::SteamAccountAgent& StartWithChannels() {
        Start([](Distro& distro) {
            SetGrants(distro, R"([{"type": "Steam"}, {"type": "Google"}])");
            distro.BuildConfig = Zorvan::FromJson<DuveRed::Config::SdkConfigBuild>(R"({"accountAgentConfigs": [
                {"ostraAgent": "SteamAccountAgent", "universalType": "Steam"},
                {"ostraAgent": "EmptyAccountAgent", "universalType": "Google"}]})");
        });
        ReplyWithUser();
        return *Zorvan::Ptr(Hub().GetAgent<DuveRed::Agent::SteamAccountAgent>());
    }
    /// Leaves Ada's session stored, and nobody logged in.
    void RestartWithSession() {
        LogIn();
        Start();
    }
    /// Opens the login form and sends it.
    LoginResult LogInThroughTheForm() {
        const auto login = sdk->Login({.AutoRenew = false}).First();
        Run([] { return AccountSdkController::EmailOrPhoneLogin(Ada, Password); });
        return login.GetResult();
    }
};

TEST_F(AccountSdkTest, AStoredSessionIsRenewedForEitherPasswordKindAndForNoOther) {
    RestartWithSession();
    EXPECT_FALSE(Manager().HasLoggedIn());
    EXPECT_EQ(Await(sdk->Renew(Kind::Guest)).Error.Error, LoginErrorCode::Unauthenticated);

    const LoginResult result = Await(sdk->Login({.Type = Kind::Phone}));
    EXPECT_EQ(result.Unwrap().User.Id, 7);
    EXPECT_EQ(result.Data.CurrentLoginType, Kind::Phone);
    EXPECT_EQ(result.Data.Session.Expire.ToString("yyyy-MM-dd HH:mm:ss"), "2023-11-14 22:13:20");
    EXPECT_EQ(server.GetLast().GetHeader("Authorization"), "Bearer token-7");
    EXPECT_THAT(events, ElementsAre("renew Email", "login Email"));
    EXPECT_EQ(loading, 0);

    sdk->Logout(nullptr, true);
    EXPECT_TRUE(Manager().HasLoggedIn());
    dialogs.back().confirm();
    Start();
    EXPECT_FALSE(sdk->HasSession());
}

TEST_F(AccountSdkTest, ABusyServerIsAskedThreeTimes) {
    RestartWithSession();
    Refuse(4);
    EXPECT_EQ(Await(sdk->Renew(Kind::Email)).Error.Error, LoginErrorCode::UnExpectError);
    EXPECT_EQ(server.TakeRequests().size(), 3u);
    EXPECT_THAT(events, ElementsAre("renew failed 0 "));
    EXPECT_TRUE(sdk->HasSession());
}

TEST_F(AccountSdkTest, AnExpiredSessionLeadsSilentlyToTheFormOrIsForgotten) {
    RestartWithSession();
    Refuse(10001);
    std::optional<bool> wasRenewed;
    const auto login = sdk->Login({.AfterRenew = [&](bool ok) { wasRenewed = ok; }}).First();
    Zorvan::MainThread::RunUntil([&] { return wasRenewed.has_value(); });
    EXPECT_EQ(wasRenewed, false);
    EXPECT_FALSE(login.IsFinished());
    Utils::EventSystem::Broadcast(Sdk::UI::NewUIEventEnum::CloseLoginView, false);
    EXPECT_EQ(login.GetResult().Error.Error, LoginErrorCode::Cancelled);

    EXPECT_EQ(Await(sdk->Login({.DisableAutoLoginAfterAutoRenew = true})).Error.Error, LoginErrorCode::Unauthenticated);
    EXPECT_FALSE(sdk->HasSession());
    EXPECT_THAT(toasts, IsEmpty());
}

TEST_F(AccountSdkTest, AStoredTokenThatCannotBeSentDoesNotBreakTheStart) {
    Manager().Core->Cache.SetString(Core::SdkCache::SessionTag, R"({"Session": {"Token": "half\r\ntoken"}})");
    Start();
    EXPECT_FALSE(sdk->HasSession());
    EXPECT_THAT(log.GetErrors(), testing::AllOf(HasSubstr("damaged token"), Not(HasSubstr("half"))));
}

TEST_F(AccountSdkTest, ALoadingWindowMayFollowAnotherWithinOneFrame) {
    using Utils::CommonUiUtil;
    CommonUiUtil::ShowLoadingWindow(sdk->Root, 15, "");
    CommonUiUtil::HideLoadingWindow(sdk->Root);
    CommonUiUtil::ShowLoadingWindow(sdk->Root, 15, "");
    Zorvan::Driver::Step(2);
    EXPECT_TRUE(sdk->Root->FindChild("ui_loading"));

    CommonUiUtil::HideLoadingWindow(sdk->Root);
    CommonUiUtil::ShowLoadingWindow(sdk->Root, 15, "");
    CommonUiUtil::HideLoadingWindow(sdk->Root);
    Zorvan::Driver::Step(2);
    EXPECT_FALSE(sdk->Root->FindChild("ui_loading"));
}

TEST_F(AccountSdkTest, AProfileThatArrivesAfterItsLoginHasEndedIsDropped) {
    // The server is held up until the login has ended, or a quick reply could come first.
    std::mutex gate;
    const auto holdServer = [&](int status, const std::string& body) {
        server.SetReply([&, status, body](const auto&) {
            const std::lock_guard wait(gate);
            return TestServer::Answer{status, body};
        });
        return std::unique_lock(gate);
    };
    LogIn();
    auto held = holdServer(200, R"({"user": {"id": 7}, "player": {}})");
    const auto profile = sdk->GetUserProfile(AccountSdk::GetUserProfileMode::Remote).First();
    const auto renewal = sdk->Login({}).First();
    sdk->Logout(nullptr, false);
    held.unlock();
    EXPECT_THROW(profile.GetResult(), Zorvan::TaskCancelled);
    EXPECT_EQ(renewal.GetResult().Error.Error, LoginErrorCode::Cancelled);
    EXPECT_EQ(State().User.Id, 0);
    EXPECT_EQ(Manager().Core->Context.GetToken(), "") << "later requests don't carry the old one";
    EXPECT_THAT(events, ElementsAre("logout"));

    LogIn();
    held = holdServer(401, R"({"error": 10001})");
    const auto refused = sdk->Login({.DisableAutoLoginAfterAutoRenew = true}).First();
    Manager().Login(Kind::Email, Zorvan::FromJson<UserAuthService::LoginReply>(
                                     R"({"session": {"token": "t"}, "user": {"id": 8}, "player": {}})"));
    held.unlock();
    refused.Wait();
    EXPECT_EQ(State().User.Id, 8) << "the old session's end is not the new one's";
}

TEST_F(AccountSdkTest, AWrongPasswordAfterALogoutReportsNoSecondLogout) {
    ReplyWithUser();
    EXPECT_TRUE(LogInThroughTheForm().IsOk());
    EXPECT_TRUE(LogInThroughTheForm().IsOk());
    EXPECT_EQ(Hub().Callback.onLogout.Get()->size(), 1u);
    const std::size_t listeners = SdkEvents::LoginResultAction.Get()->size();
    sdk->Logout(nullptr, false);

    events.clear();
    Refuse(10001);
    EXPECT_EQ(LogInThroughTheForm().Error.Error, LoginErrorCode::Unauthenticated);
    EXPECT_THAT(events, ElementsAre("login failed 10001 账号或密码错误"));

    const auto closed = sdk->Login({}).First();
    Utils::EventSystem::Broadcast(Sdk::UI::NewUIEventEnum::CloseCloudSaveView, false);
    EXPECT_EQ(SdkEvents::LoginResultAction.Get()->size(), listeners);
}

TEST_F(AccountSdkTest, AChannelLoginWaitsForItsOwnAgentHoweverSoonThatAnswers) {
    auto& steam = StartWithChannels();
    const auto login = sdk->Login({}).First();
    Hub().GetAccountAgent(Kind::Google)->recvLoginFail("not mine");
    Hub().GetAccountAgent(Kind::Google)->recvLogin("not mine");
    EXPECT_EQ(loading, 15);
    steam.recvLogin("ticket");
    EXPECT_TRUE(login.GetResult().IsOk());
    EXPECT_EQ(server.GetLast().body, R"({"loginType":"Steam","credential":"ticket"})");
    EXPECT_EQ(Hub().userInfo.UserId, "7");

    sdk->Logout(nullptr, false);
    EXPECT_THAT(events, ElementsAre("login Steam", "logout"));
    EXPECT_THAT(toasts, ElementsAre("登录成功", "退出登录成功"));

    steam.answersAtOnce = true;
    EXPECT_TRUE(Await(sdk->Login({})).IsOk());
    EXPECT_TRUE(Hub().Callback.onLogin.IsEmpty() && Hub().Callback.onLoginFail.IsEmpty());
    EXPECT_EQ(loading, 0);
    EXPECT_THAT(log.GetText(), Not(HasSubstr("ticket")));
}

TEST_F(AccountSdkTest, AChannelThatFailsLeavesNobodyLoggedIn) {
    auto& steam = StartWithChannels();
    const auto refused = sdk->Login({}).First();
    steam.recvLoginFail("no licence");
    EXPECT_EQ(refused.GetResult().Error.Error, LoginErrorCode::NativeClientError);
    EXPECT_EQ(toasts.at(0), "登录失败: DefaultError");

    steam.answersAtOnce = steam.failsToConfirm = true;
    EXPECT_EQ(Await(sdk->Login({})).Error.Error, LoginErrorCode::UnExpectError);
    EXPECT_FALSE(Manager().HasLoggedIn() || sdk->HasSession());
    EXPECT_THAT(events, ElementsAre("login failed 10008 ", "login failed 100015 unknown exception"));
}

TEST_F(AccountSdkTest, AChannelMaySwitchItsUserOrEndTheLogin) {
    auto& steam = StartWithChannels();
    steam.answersAtOnce = true;
    Await(sdk->Login({}));
    const auto switchUser = [&] {
        const Zorvan::Completion<bool> changed;
        SdkEvents::OnAccountChange = [changed](const LoginResult& result) { changed.SetResult(result.IsOk()); };
        steam.recvSwitchUser("other");
        return changed.GetTask().GetResult();
    };
    ReplyWithUser(8);
    EXPECT_TRUE(switchUser());
    EXPECT_EQ(State().User.Id, 8);
    Hub().recvDisAgreePrivacy("");
    EXPECT_THAT(events, ElementsAre("login Steam", "logout"));

    Await(sdk->Login({}));
    Refuse(10001);
    EXPECT_FALSE(switchUser());
    EXPECT_FALSE(Manager().HasLoggedIn());
    EXPECT_EQ(toasts.back(), "切换账号失败");
}

TEST_F(AccountSdkTest, ASecondBootstrapKeepsTheLoginAndDoublesNothing) {
    LogIn();
    const auto again = AccountSdk::Bootstrap({Manager().Core, Manager().Config});
    EXPECT_TRUE(again->StateManager->HasLoggedIn());
    again->Logout(nullptr, true);
    EXPECT_EQ(again->Root->GetAllBelow<Utils::UI::UIWindowDialog>().size(), 1u);
    EXPECT_EQ(Hub().Callback.onSwitchUser.Get()->size(), 1u);
}

} // namespace
} // namespace Quorlimend::Services::Accounts
