#include "LocalBackend.h"
#include "service/accounts/AccountsFixture.h"
#include "service/accounts/clients/Mail.h"
#include "service/accounts/screens/AccountSdkUIFacade.h"
#include "service/facade/QuorlimendService.h"

namespace Quorlimend::Services::Accounts {
namespace {

/// The flows, in English, against the real back end.
class BackendFlowsTest : public AccountsFixture {
protected:
    using C = AccountSdkController;
    using Facade = Generated::QuorlimendSdkClient::QuorlimendService;

    Zorvan::LocalBackend backend;

    BackendFlowsTest() { Boot(); }

    void Boot() {
        Reset();
        const auto service = Facade::Bootstrap(Zorvan::SystemLanguage::English).GetResult();
        service->AddMailIntegration().AddAccountsIntegration([](AccountSdkConfigBuilder& builder) {
            SetGrants(builder.Config->Distro, R"([{"type": "Password", "allowLogin": "PhoneAndEmail"}])");
        });
        EXPECT_THAT(service->Mail->Client.BaseUrl, testing::StartsWith("https://localhost"));
        Observe(service->Accounts);
    }
    static Outcome LogIn(const std::string& account, const std::string& password) {
        return Run([&] { return C::EmailOrPhoneLogin(account, password); });
    }
    std::string ReceiveSmsCode(const std::string& phone) {
        Run([&] {
            const auto flow = C::SendSmsCode(phone);
            dialogs.back().confirm();
            return flow;
        });
        return backend.GetLastCode(phone);
    }
};

TEST_F(BackendFlowsTest, AnAddressIsRegisteredAndResetByItsLinks) {
    const auto registerAda = [] { return C::EmailRegiste(Ada, "", Password, Password); };
    ASSERT_TRUE(Run(registerAda).ok);
    EXPECT_THAT(dialogs.back().content, HasSubstr("We sent an e-mail to ada@example.org."));
    EXPECT_EQ(toasts.back(), dialogs.back().content);
    EXPECT_EQ(LogIn(Ada, Password).message,
              "There is no such account yet. Register first, or open the link in the e-mail that you got.");
    ASSERT_TRUE(backend.OpenLastLink(Ada));
    EXPECT_EQ(Run(registerAda).message, "This account exists already.");
    ASSERT_TRUE(LogIn(Ada, Password).ok);
    const std::int64_t id = State().User.Id;

    Boot();
    EXPECT_EQ(Await(sdk->Login({})).Unwrap().User.Id, id);

    C::LogoutAll();
    ASSERT_TRUE(Run([] { return C::CommonChangePassword(Ada, "frost5678", "frost5678", ""); }).ok);
    ASSERT_TRUE(backend.OpenLastLink(Ada));
    EXPECT_EQ(LogIn(Ada, Password).message, "Login failed: The account or the password is wrong.");
    EXPECT_TRUE(LogIn(Ada, "frost5678").ok);
    for (const std::string& secret :
         {std::string(Ada), std::string("frost5678"), State().Session.Token, std::to_string(id)})
        EXPECT_THAT(log.GetText(), Not(HasSubstr(secret)));
}

TEST_F(BackendFlowsTest, ANumberIsRegisteredByCodeAndGivenAnAddress) {
    std::string code = ReceiveSmsCode(AdasPhone);
    const std::string wrong = code == "000000" ? "000001" : "000000";
    EXPECT_FALSE(Run([&] { return C::VerifySmsCode(AdasPhone, wrong); }).ok);
    EXPECT_TRUE(Run([&] { return C::VerifySmsCode(AdasPhone, code); }).ok);
    ASSERT_TRUE(Run([&] { return C::PhoneRegiste(AdasPhone, code, "frost5678", "frost5678"); }).ok);
    EXPECT_EQ(State().Status, LoginStatus::RegisteSuccess);

    code = ReceiveSmsCode(AdasPhone);
    ASSERT_TRUE(Run([&] { return C::CommonChangePassword(AdasPhone, Password, Password, code); }).ok);
    ASSERT_TRUE(Run([] { return C::SendEmailCode(Ada); }).ok);
    code = backend.GetLastCode(Ada);
    EXPECT_EQ(Run([&] { return C::EmailChangeAccount(Ada, Password, code); }).message, "Please log in first.");

    ASSERT_TRUE(LogIn(AdasPhone, Password).ok);
    EXPECT_EQ(Run([&] { return C::EmailChangeAccount(Ada, "frost5678", code); }).message, "The password is wrong.");
    ASSERT_TRUE(Run([&] { return C::EmailChangeAccount(Ada, Password, code); }).ok);
    EXPECT_TRUE(Manager().HasLoggedIn());
    dialogs.back().confirm();
    EXPECT_EQ(events.back(), "logout");
    EXPECT_TRUE(LogIn(Ada, Password).ok);
    EXPECT_EQ(State().User.Phone, AdasPhone);
}

TEST_F(BackendFlowsTest, ThePlayerLearnsWhyALoginIsRefused) {
    const std::int64_t id = backend.CreateAccount(Ada, Password);
    backend.Stop();
    EXPECT_EQ(LogIn(Ada, Password).message, "Login failed: The connection failed. Please try again later.");
    EXPECT_EQ(Run([] { return C::CommonChangePassword(Ada, Password, Password, ""); }).message,
              "The password could not be reset: Something went wrong. Please try again later.");
    EXPECT_EQ(loading, 0);

    backend.Start();
    backend.Ban(id, "Cheating at dice");
    EXPECT_FALSE(LogIn(Ada, Password).ok);
    EXPECT_THAT(dialogs.back().content, HasSubstr("Cheating at dice"));
    toasts.clear();
    Sdk::AccountSdkUIFacade::GetAccountSdkUIFacade().ShowPasswordLoginUI();
    EXPECT_THAT(toasts, ElementsAre("Your account is suspended."));

    backend.SetContent("distro", R"({"allowLogin": false, "loginDenyMessage": "Back at dawn.",
                                     "allowNewPlayer": false, "newPlayerDenyMessage": "Come back in spring."})");
    EXPECT_EQ(LogIn(Ada, Password).message, "Login failed: Back at dawn.");
    EXPECT_EQ(Run([] { return C::EmailRegiste("bo@example.org", "", Password, Password); }).message,
              "Come back in spring.");
}

TEST_F(BackendFlowsTest, AChangeByALoginThatHasEndedOnTheServerAsksForANewOne) {
    backend.CreateAccount(Ada, Password);
    ASSERT_TRUE(LogIn(Ada, Password).ok);
    backend.Send("POST", "/UserProfile/Logout", "", State().Session.Token);
    EXPECT_EQ(Run([] { return C::EmailAccountBindPhone(AdasPhone, Password, "012345"); }).message,
              "The phone number could not be added: Your login has ended. Please log in again.");
}

} // namespace
} // namespace Quorlimend::Services::Accounts
