#include <mutex>

#include "engine/core/Text.h"
#include "engine/tasks/MainThread.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "service/accounts/AccountsFixture.h"
#include "service/accounts/screens/AccountSdkUIFacade.h"
#include "service/accounts/screens/NewUIEventEnum.h"
#include "service/accounts/utils/CloudSaveUiUtil.h"
#include "service/accounts/utils/EventSystem.h"
#include "service/ui/Widgets.h"

namespace Quorlimend::Services::Accounts {
namespace {

class PasswordFlowsTest : public ScriptedAccounts {
protected:
    using C = AccountSdkController;

    static C::Flow LogAdaIn() { return C::EmailOrPhoneLogin(Ada, Password); }
};

TEST_F(PasswordFlowsTest, BadInputEndsInAToastAndNeverReachesTheServer) {
    const std::string badPhone = "手机号格式不正确，请输入正确的手机号格式", badCode = "请输入您收到的六位数字验证码",
                      weak = "密码不少于八个字符，必须包含字母和数字", differ = "两次输入密码不一致，请检查密码";
    const struct {
        std::function<C::Flow()> flow;
        std::string message, event{};
    } cases[] = {
        {[] { return C::EmailOrPhoneLogin(" ada@example.org", Password); }, "账号格式不正确",
         "login failed 0 InvalidAccount"},
        {[] { return C::EmailOrPhoneLogin("ada", "12345"); }, "密码长度过短，至少需要6位",
         "login failed 0 InvalidAccount&Password"},
        {[] { return C::EmailOrPhoneLogin(Ada, std::string(33, 'x')); }, "密码长度过长，不能超过32位",
         "login failed 0 InvalidPassword"},
        {[] { return C::EmailOrPhoneLogin(Ada, "       "); }, "密码格式错误，请确保密码中不含空格",
         "login failed 0 InvalidPassword"},
        {[] { return C::DefaultLogin(); }, "默认登录失败：没有缓存数据"},
        {[] { return C::EmailRegiste("a@zorvan", "", "x", "x"); }, "邮箱格式不正确，请输入正确的邮箱格式",
         "signUp failed 0 InvalidEmail"},
        {[] { return C::EmailRegiste(Ada, "", "x", "x"); }, weak, "signUp failed 0 InvalidPassword"},
        {[] { return C::EmailRegiste(Ada, "", Password, "x"); }, differ, "signUp failed 0 PasswordDifferent"},
        {[] { return C::PhoneRegiste("138", "012345", Password, Password); }, "账号格式不正确",
         "signUp failed 0 InvalidAccount"},
        {[] { return C::PhoneRegiste(Ada, "012345", Password, Password); }, badPhone},
        {[] { return C::SendSmsCode("23800000001"); }, badPhone},
        {[] { return C::SendEmailCode("ada@"); }, "邮箱格式错误，请输入正确的邮箱格式"},
        {[] { return C::VerifySmsCode(AdasPhone, "12345"); }, badCode},
        {[] { return C::CommonChangePassword("ada", Password, Password, ""); }, "账号格式不正确"},
        {[] { return C::CommonChangePassword(Ada, "x", "y", ""); }, differ},
        {[] { return C::CommonChangePassword(Ada, "x", "x", ""); }, weak},
        {[] { return C::CommonChangePassword(AdasPhone, "x", "y", ""); }, badCode},
        {[] { return C::EmailAccountBindPhone("", Password, "012345"); }, badPhone},
        {[] { return C::EmailChangeAccount(Ada, Password, "012345"); }, "邮箱已被使用"},
        {[] { return C::PhoneChangeAccount(AdasPhone, Password, "012345"); }, "请修改不同的手机号"},
        {[] { return C::PhoneChangeAccount("13800000002", "", "012345"); }, "密码不能为空"},
    };
    LogIn();
    State().User.Phone = AdasPhone;
    for (const auto& c : cases) {
        events.clear();
        toasts.clear();
        EXPECT_FALSE(Run(c.flow).ok) << c.message;
        EXPECT_THAT(toasts, ElementsAre(c.message));
        EXPECT_EQ(events.empty() ? "" : events.at(0), c.event) << c.message;
    }
    EXPECT_THAT(server.TakeRequests(), IsEmpty());
}

TEST_F(PasswordFlowsTest, AnErrorNumberMeansSomethingElseAtEachEndpoint) {
    const std::string wrongCode = "验证码错误，请重新获取验证码", unknown = "该账号未注册，请注册后重试",
                      phoneTaken = "该手机号被占用，请更换手机号", noServer = "无法连接到服务器，请稍后重试";
    const struct {
        std::function<C::Flow()> flow;
        std::map<int, std::string> messages;
    } cases[] = {
        {&LogAdaIn,
         {{1, "登录失败: 账号或密码错误"},
          {10001, "登录失败: 账号或密码错误"},
          {2, "该账号未注册，请注册后重新登录"},
          {5, "登录失败: 服务已停止"},
          {32, "登录失败: 连接失败，请稍后再尝试"},
          {33, "登录失败: 未知错误"},
          {10009, "登录失败: 未知错误"},
          {100, "登录失败: 网络异常，请稍后尝试"},
          {10004, "您的账号已冻结了"},
          {10011, "登录失败: 测试已结束"}}},
        {[] { return C::EmailRegiste(Ada, "", Password, Password); },
         {{1, "该账号已经被注册了"}, {2, "注册失败:未知错误"}, {3, noServer}}},
        {[] { return C::PhoneRegiste(AdasPhone, "012345", Password, Password); }, {{2, wrongCode}, {3, noServer}}},
        {[] { return C::SendEmailCode(Ada); }, {{33, "未知错误"}}},
        {[] { return C::VerifySmsCode(AdasPhone, "012345"); }, {{30, wrongCode}}},
        {[] { return C::CommonChangePassword(Ada, Password, Password, ""); },
         {{1, unknown}, {2, "重置密码失败：系统邮件无法送达到该邮箱，请联系客服人员"}, {3, "重置密码失败:未知错误"}}},
        {[] { return C::CommonChangePassword(AdasPhone, Password, Password, "012345"); },
         {{1, unknown}, {2, "手机重置密码失败"}, {3, "重置密码失败：验证码错误"}}},
        {[] { return C::EmailAccountBindPhone(AdasPhone, Password, "012345"); },
         {{4, wrongCode}, {5, "绑定手机号失败:未知错误"}, {8, phoneTaken}}},
        {[] { return C::PhoneChangeAccount(AdasPhone, Password, "012345"); }, {{5, "密码错误"}, {8, phoneTaken}}},
        {[] { return C::EmailChangeAccount("bo@example.org", Password, "012345"); },
         {{4, wrongCode}, {8, "该邮箱被占用，请更换邮箱"}, {9, "修改账户失败:未知错误"}}},
    };
    for (const auto& c : cases) {
        LogIn();
        for (const auto& [error, message] : c.messages) {
            Refuse(error);
            const Outcome outcome = Run(c.flow);
            EXPECT_FALSE(outcome.ok) << message;
            EXPECT_EQ(outcome.message, message) << error;
            EXPECT_EQ(loading, 0) << message;
        }
    }
}

TEST_F(PasswordFlowsTest, AReplyThatLacksSomethingLogsNobodyIn) {
    for (const char* body : {
             R"({"user": {"id": 7}, "player": {}})",
             R"({"session": {"token": ""}, "user": {"id": 7}, "player": {}})",
             R"({"session": {"token": "a\r\nb"}, "user": {"id": 7}, "player": {}})",
             R"({"session": {"token": "t"}, "player": {}})",
             R"({"session": {"token": "t"}, "user": {"id": 7}})",
             R"({"session": {"token": "t"}, "user": {"id": -7}, "player": {}})",
         }) {
        Reply(200, body);
        EXPECT_FALSE(Run(&LogAdaIn).ok) << body;
        EXPECT_THAT(events.back(), testing::StartsWith("login failed 10003"));
        EXPECT_FALSE(Manager().HasLoggedIn() || sdk->HasSession()) << body;
        EXPECT_EQ(Manager().Core->Context.GetToken(), "");
    }
    Reply(200, R"({"session": {"token": "t", "expire": 9223372036854775807},
                   "user": {"id": 7, "createdAt": -9223372036854775807}, "player": {}})");
    EXPECT_TRUE(Run(&LogAdaIn).ok && sdk->HasSession()) << "times beyond the calendar are no reason to refuse";
}

TEST_F(PasswordFlowsTest, ABanIsShownWithItsReasonAndKeepsWhatDetailsAreNumbers) {
    LogIn();
    const struct {
        const char *details, *shown;
        std::int64_t timeLeft, id;
    } cases[] = {
        {R"({"reason": "", "localizedDetail": "cheated", "timeLeft": "60", "uid": "9"})", "cheated", 60, 9},
        {R"({"reason": "x", "localizedDetail": "", "timeLeft": "soon", "uid": "1e3"})", "检测到该账号有异常行为", -1,
         0},
        {"null", "您的账号已冻结了", -1, 0},
    };
    for (const auto& c : cases) {
        State().User = {};
        Refuse(10004, c.details);
        Run(&LogAdaIn);
        EXPECT_EQ(dialogs.back().content, c.shown);
        EXPECT_EQ(std::tuple(State().User.Banned, State().User.RemainingBanTime, State().User.Id),
                  std::tuple(true, c.timeLeft, c.id));
    }
}

TEST_F(PasswordFlowsTest, TheThirdLoginInFiveSecondsIsHeldBack) {
    Refuse(10001);
    for (int i = 0; i < 2; ++i) LogAdaIn().Wait();
    server.TakeRequests();
    toasts.clear();
    EXPECT_EQ(LogAdaIn().GetResult().message, "操作频繁，请稍后重试");
    EXPECT_EQ(events.back(), "login failed 0 FrequentClick");
    EXPECT_EQ(loading, 5);
    EXPECT_THAT(toasts, IsEmpty());
    EXPECT_THAT(server.TakeRequests(), IsEmpty());
}

TEST_F(PasswordFlowsTest, ACodeIsSentOnlyWhenConfirmedAndOnlyOnceAMinute) {
    const auto cancelled = C::SendSmsCode(AdasPhone);
    dialogs.back().cancel();
    dialogs.back().confirm();
    EXPECT_EQ(cancelled.GetResult().message, "取消发送");

    const auto sent = C::SendSmsCode(AdasPhone);
    EXPECT_EQ(dialogs.back().content, "我们将发送验证码短信到这个号码 +86 13800000001");
    dialogs.back().confirm();
    EXPECT_TRUE(sent.GetResult().ok);
    EXPECT_EQ(server.GetLast().body, R"({"type":2,"account":"13800000001"})");

    EXPECT_FALSE(C::SendEmailCode(Ada).GetResult().ok);
    EXPECT_THAT(loading, testing::AllOf(testing::Ge(1), testing::Le(2)));
    EXPECT_EQ(server.TakeRequests().size(), 1u);
}

TEST_F(PasswordFlowsTest, WhereAPhoneIsRequiredTheLoginEventWaitsForThePrompt) {
    Start([](Distro& distro) { distro.Profiles->Phone->Required = true; });
    ReplyWithUser();
    EXPECT_TRUE(Run(&LogAdaIn).ok);
    EXPECT_THAT(events, IsEmpty());
    dialogs.at(0).cancel();
    EXPECT_THAT(events, ElementsAre("login Email"));

    Start([](Distro& distro) { distro.Profiles.reset(); });
    Run(&LogAdaIn);
    EXPECT_EQ(events.size(), 2u);
}

TEST_F(PasswordFlowsTest, TheNoticeOfAChangedAccountLogsNobodyElseOut) {
    for (const auto change : {&C::PhoneChangeAccount, &C::EmailAccountBindPhone}) {
        LogIn();
        const auto late = change("13800000002", Password, "012345");
        C::LogoutAll();
        EXPECT_TRUE(late.GetResult().ok);
        ReplyWithUser(8);
        ASSERT_TRUE(Run(&LogAdaIn).ok);
        dialogs.back().confirm();
        EXPECT_TRUE(Manager().HasLoggedIn());
    }
}

TEST_F(PasswordFlowsTest, ASecondPressDoesNotSendAChangeOfTheAccountAgain) {
    using OstraCommon::UI::FindWidget;
    LogIn();
    const auto answers = std::make_shared<std::mutex>(); // the last request may outlive the test's body
    server.SetReply([answers](const TestServer::Request&) {
        const std::lock_guard guard(*answers);
        return TestServer::Answer{400, R"({"error": 4})"};
    });
    const Zorvan::Node& window = Sdk::AccountSdkUIFacade::GetAccountSdkUIFacade().GetNode();
    Utils::CloudSaveUiUtil::OnOpenBindPhoneViewAction([] {});
    Utils::EventSystem::Broadcast(Sdk::UI::NewUIEventEnum::OpenChangeEmailView, false);

    const struct {
        const char *view, *account, *code, *button, *newAccount, *logged;
    } forms[] = {
        {"CommonPhoneVerifyView/Content", "PhoneNumberInputField", "SmsContent/SmsInputField", "VerifySmsCodeBtn",
         "13800000002", "EmailAccountBindPhone"},
        {"ChangeEmailView/EmailLoginRegisteContent/Content", "NewEmailInputField",
         "VerificationCodeContent/VerificationCodeInputField", "ChangeEmailBtn", "bo@example.org", "BaseChangeAccount"},
    };
    for (const auto& form : forms) {
        const Zorvan::Node& node = *FindWidget(window, form.view);
        FindWidget<Zorvan::InputField>(node, form.account)->SetText(form.newAccount);
        FindWidget<Zorvan::InputField>(node, form.code)->SetText("012345");
        FindWidget<Zorvan::InputField>(node, "PasswordInputField")->SetText(Password);
        const auto press = [&] {
            FindWidget<Zorvan::Button>(node, form.button)->Click();
            return std::ranges::count(Zorvan::Split(log.GetText(), '\n'), form.logged);
        };
        std::unique_lock held(*answers);
        EXPECT_EQ(press(), 1);
        EXPECT_EQ(press(), 1);
        held.unlock();
        EXPECT_TRUE(Zorvan::MainThread::RunUntil([&] { return press() == 2; }, std::chrono::seconds(30)))
            << "a refused change can be sent again";
    }
}

TEST_F(PasswordFlowsTest, APasswordLeftByAnOldInstallationLogsInOnlyOnce) {
    Core::SdkCache& cache = Manager().Core->Cache;
    cache.SetLastLoginSuccessAccount(Ada);
    cache.SetString("LastLoginSuccessPassword", Password);
    ReplyWithUser();
    EXPECT_TRUE(Run(&C::DefaultLogin).ok);
    C::LogoutAll();
    EXPECT_FALSE(Run(&C::DefaultLogin).ok);
    EXPECT_EQ(cache.GetLastLoginSuccessPassword(), "");
}

TEST_F(PasswordFlowsTest, AHandlerThatThrowsDoesNotBreakTheLogin) {
    const Zorvan::Callback<const AccountEventResult&> faulty = [](const auto&) { throw std::runtime_error("oops"); };
    SdkEvents::LoginResultAction.Add(faulty);
    LogIn();
    SdkEvents::LoginResultAction.Remove(faulty);
    EXPECT_THAT(log.GetErrors(), HasSubstr("CloudSavaLoginResultAction Get Err:oops"));
}

} // namespace
} // namespace Quorlimend::Services::Accounts
