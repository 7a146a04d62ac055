#include "service/accounts/AccountsFixture.h"

#include "engine/content/Assets.h"
#include "engine/host/Driver.h"
#include "engine/storage/Folders.h"
#include "service/common/ServiceReset.h"
#include "service/common/ServiceSettings.h"
#include "service/config/SdkConfigManager.h"

namespace Quorlimend::Services::Accounts {

using Zorvan::Concat;

AccountsFixture::AccountsFixture() {
    using Ui = Utils::CommonUiUtil;
    using Text = const std::string&;
    Zorvan::Folders::SetPersistent(data.GetPath());
    Zorvan::Assets::AddFolder(ZORVAN_ASSETS);
    Listen(Ui::ShowMsgAction, [this](Ui::Owner, Text message, float) { toasts.push_back(message); });
    Listen(Ui::ShowLoadingAction, [this](Ui::Owner, float seconds, Text) { loading = seconds; });
    Listen(Ui::HideLoadingAction, [this](Ui::Owner) { loading = 0; });
    Listen(Ui::ShowDialogAction,
           [this](Ui::Owner, Text, Text content, Action confirm, Action cancel, Ui::DialogOption) {
               dialogs.push_back({content, confirm, cancel});
           });
    Listen(Ui::ShowNewDialogAction, [this](Ui::Owner, Text, Text content, Ui::Button confirm, Ui::Button cancel) {
        dialogs.push_back({content, confirm.second, cancel.second});
    });
    Listen(SdkEvents::LoginResultAction, [this](const AccountEventResult& result) { Record("login", result); });
    Listen(SdkEvents::LogoutAction, [this](bool) { events.push_back("logout"); });
}

AccountsFixture::~AccountsFixture() {
    for (const Action& unbind : unbinders) unbind();
    Zorvan::Driver::Close();
    Zorvan::ServiceReset::Run();
    Zorvan::ServiceSettings::SetOverrides({});
    Zorvan::DateTime::UseRealClock();
}

template<class Hook> void AccountsFixture::Listen(Hook& hook, typename Hook::Handler handler) {
    hook.Add(handler);
    unbinders.push_back([&hook, handler] { hook.Remove(handler); });
}

void AccountsFixture::Record(const std::string& name, const AccountEventResult& result) {
    const AccountFailResult& failure = result.Error.Error;
    events.push_back(result.IsOk() ? Concat(name, " ", Zorvan::NameOf(result.Data.SdkType))
                                   : Concat(name, " failed ", failure.ErrCode, " ", failure.ErrMsg));
}

AccountsFixture::Distro& AccountsFixture::Reset() {
    Zorvan::Driver::Close();
    Zorvan::ServiceReset::Run();
    Zorvan::Driver::Open();
    return DuveRed::Config::SdkConfigManager::GetGameConfig()->Distro;
}

void AccountsFixture::Observe(std::shared_ptr<AccountSdk> started) {
    sdk = std::move(started);
    SdkEvents::SignUpResultAction = [this](const AccountEventResult& result) { Record("signUp", result); };
    SdkEvents::RenewResultAction = [this](const AccountEventResult& result) { Record("renew", result); };
}

void AccountsFixture::SetGrants(Distro& distro, std::string_view json) {
    distro.GrantTypes = Zorvan::FromJson<DuveRed::Config::GrantTypeList>(json);
}

Outcome AccountsFixture::Run(const std::function<AccountSdkController::Flow()>& flow) {
    Zorvan::DateTime::SetUtcNow(Zorvan::DateTime::UtcNow().AddSeconds(61));
    return flow().GetResult();
}

void ScriptedAccounts::Start(const std::function<void(Distro&)>& change) {
    Distro& distro = Reset();
    SetGrants(distro, BothKinds);
    if (change) change(distro);
    Zorvan::Network::SetReachable(true);
    Zorvan::ServiceSettings::SetOverrides(Zorvan::Data::Parse(Concat(R"({"endpointPort": )", server.GetPort(), "}")));
    const auto config = DuveRed::Config::SdkConfigManager::GetGameConfig();
    const auto core = std::make_shared<Core::QuorlimendServiceCore>("http://127.0.0.1", "Chinese", config);
    core->Context.PrepareHttpClient(core->Client.Client.AsHttpClient());
    Observe(AccountSdk::Bootstrap({core, config}));
}

void ScriptedAccounts::Reply(int status, std::string body) {
    server.SetReply([=](const TestServer::Request&) { return TestServer::Answer{status, body}; });
}

void ScriptedAccounts::ReplyWithUser(int id) {
    Reply(200, Concat(R"({"session": {"token": "token-)", id, R"(", "expire": 1700000000}, "user": {"id": )", id,
                      R"(, "email": "ada@example.org"}, "player": {"id": 70}})"));
}

void ScriptedAccounts::Refuse(int error, const std::string& details) {
    Reply(400, Concat(R"({"error": )", error, R"(, "msg": "no", "errordetails": )", details, "}"));
}

void ScriptedAccounts::LogIn() {
    ReplyWithUser();
    ASSERT_TRUE(Run([] { return AccountSdkController::EmailOrPhoneLogin(Ada, Password); }).ok);
    server.TakeRequests();
    events.clear();
    toasts.clear();
}

} // namespace Quorlimend::Services::Accounts
