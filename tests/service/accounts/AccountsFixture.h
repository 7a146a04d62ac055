#pragma once

#include <functional>
#include <string>
#include <vector>

#include <gmock/gmock.h>

#include "LogCapture.h"
#include "TemporaryFolder.h"
#include "service/accounts/flows/AccountSdk.h"
#include "service/accounts/flows/AccountSdkController.h"
#include "service/accounts/utils/CommonUiUtil.h"
#include "service/transport/TestServer.h"

namespace Quorlimend::Services::Accounts {

using Sdk::AccountSdkController;
using Sdk::Outcome;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

/// Records what the flows show and raise. The screens are there too, but nobody looks at them.
class AccountsFixture : public testing::Test {
protected:
    using Action = std::function<void()>;
    using Distro = DuveRed::Config::DistroInfo;

    static constexpr const char *Ada = "ada@example.org", *AdasPhone = "13800000001", *Password = "ember1234";

    struct Dialog {
        std::string content;
        Action confirm, cancel;
    };

    Zorvan::LogCapture log;
    std::shared_ptr<AccountSdk> sdk;
    std::vector<std::string> toasts;
    std::vector<Dialog> dialogs;
    /// The lifetime of the loading window in seconds; 0 while it is hidden.
    float loading = 0;
    /// Each reads like "login Email", "login failed 10001 its message", "renew Email" or "logout".
    std::vector<std::string> events;

    AccountsFixture();
    ~AccountsFixture() override;

    /// Forgets all but the stored data, as a new process would, and returns the shipped distribution for changes.
    Distro& Reset();
    /// Takes the accounts that were just started, and listens to their hooks.
    void Observe(std::shared_ptr<AccountSdk> started);
    static void SetGrants(Distro& distro, std::string_view json);

    AccountStateManager& Manager() const { return *sdk->StateManager; }
    SdkState& State() const { return Manager().State; }
    /// Moves the clock beyond every throttle and waits for the flow.
    static Outcome Run(const std::function<AccountSdkController::Flow()>& flow);
    template<class T> static T Await(const Zorvan::Observable<T>& observable) { return observable.First().GetResult(); }

private:
    const TemporaryFolder data;
    std::vector<Action> unbinders;

    template<class Hook> void Listen(Hook& hook, typename Hook::Handler handler);
    void Record(const std::string& name, const AccountEventResult& result);
};

/// The accounts, in Chinese, before a server that answers as the test says.
class ScriptedAccounts : public AccountsFixture {
protected:
    static constexpr const char* BothKinds =
        R"([{"type": "Password", "allowLogin": "PhoneAndEmail", "allowRegister": {"accountType": "PhoneAndEmail"}}])";

    TestServer server;

    ScriptedAccounts() { Start(); }

    /// Starts a new run with both kinds of password accounts. The function may change the distribution.
    void Start(const std::function<void(Distro&)>& change = nullptr);
    void Reply(int status, std::string body);
    void ReplyWithUser(int id = 7);
    void Refuse(int error, const std::string& details = "{}");
    /// Logs Ada in, and clears the records.
    void LogIn();
};

} // namespace Quorlimend::Services::Accounts
