#include "service/accounts/state/AccountStateManager.h"

#include <algorithm>

#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/tasks/MainThread.h"
#include "service/accounts/state/Distribution.h"
#include "service/accounts/state/SdkStateCache.h"
#include "service/accounts/utils/RegexUtil.h"
#include "service/agents/AgentHub.h"
#include "service/common/ServiceReset.h"

namespace Quorlimend::Services::Accounts {

using DuveRed::Config::PasswordAuthAccountType;

namespace {

ZORVAN_AT_START(Zorvan::ServiceReset::Add([] { AccountStateManager::Instance.reset(); }));

} // namespace

AccountStateManager::AccountStateManager(std::shared_ptr<Services::Core::QuorlimendServiceCore> core,
                                         std::shared_ptr<GameConfig> config)
    : Client(core), Core(std::move(core)), Config(std::move(config)) {
    if (const auto password = GetPasswordGrant()) {
        const bool logsInByEmail = password->AllowLogin == PasswordAuthAccountType::Email;
        // If phone numbers and email addresses are both allowed, new accounts are registered by email.
        const bool registersByPhone = GetRegisterRule(Config->Distro).AccountType == PasswordAuthAccountType::Phone;
        State.View.LoginPlaneType = logsInByEmail ? LoginPlaneType::EmailOnly : LoginPlaneType::PhoneOrEmail;
        State.View.RegisterPlaneType = registersByPhone ? RegisterPlaneType::Phone : RegisterPlaneType::Email;
        State.View.Closable = !password->ForceLogin;
    }
    State.UniqueId = Core->Context.GetUniqueId();
    RestoreSession();
    Zorvan::Log::Info("AccountStateManager initialized");
}

void AccountStateManager::RestoreSession() {
    const auto cached = Cache::GetSdkStateCache(Core->Cache);
    if (!cached || !cached->Session) return;
    try {
        if (!cached->Session->Token.empty()) Core->Context.SetToken(cached->Session->Token);
        State.Session = *cached->Session;
    } catch (const std::invalid_argument&) {
        Zorvan::Log::Error("the stored session has a damaged token and is dropped");
        Cache::ClearSdkStateCache(Core->Cache);
    }
}

DuveRed::Agent::AgentHub& AccountStateManager::GetAgentHub() const { return *Core->AgentAdaptor.AgentHub; }

void AccountStateManager::Login(UniversalSdkType loginBy, const UserAuthService::LoginReply& reply) {
    Login(reply, GrantInfo{loginBy});
}

void AccountStateManager::Login(const UserAuthService::LoginReply& reply, const GrantInfo& grantInfo) {
    ZORVAN_ASSERT(Zorvan::MainThread::IsCurrent());
    Zorvan::Log::Info("call AccountStateManager.Login reply.NativeUser is null: ", reply.NativeUser ? "False" : "True");
    // Everything that can throw comes before the first change of the login state.
    if (!reply.Session || reply.Session->Token.empty()) throw std::invalid_argument("the reply holds no token");
    User user = User::From(reply);
    Core->Context.SetToken(reply.Session->Token);

    ++generation;
    State.Status = LoginStatus::LoggedIn;
    State.User = std::move(user);
    State.Session = Session::From(*reply.Session);
    State.Session.LoginBy = State.CurrentLoginType = grantInfo.LoginBy;
    Cache::SaveSdkStateCache(Core->Cache, {State.User, State.Session});
}

void AccountStateManager::Logout() {
    ExternalLogout();
    Events.OnLogoutAction(true);
}

void AccountStateManager::ExternalLogout() {
    ZORVAN_ASSERT(Zorvan::MainThread::IsCurrent());
    ++generation;
    State.User = {};
    State.Session = {};
    State.Status = LoginStatus::UnLogin;
    Core->Context.SetToken("");
    Cache::ClearSdkStateCache(Core->Cache);
    clearedEvent();
}

std::shared_ptr<DuveRed::Config::PasswordAuthGrantType> AccountStateManager::GetPasswordGrant() const {
    return DuveRed::Config::GrantTypesExtension::GetPasswordAuth(Config->Distro.GrantTypes);
}

bool AccountStateManager::Accepts(UniversalSdkType accountType, PasswordAuthAccountType passwordAccounts) const {
    if (accountType == UniversalSdkType::Phone || accountType == UniversalSdkType::Email) {
        const auto alone =
            accountType == UniversalSdkType::Phone ? PasswordAuthAccountType::Phone : PasswordAuthAccountType::Email;
        return !OnlyLoginByOAuth() &&
               (passwordAccounts == alone || passwordAccounts == PasswordAuthAccountType::PhoneAndEmail);
    }
    const auto& grants = Config->Distro.GrantTypes;
    const std::string name = Zorvan::NameOf(accountType);
    return grants &&
           std::any_of(grants->begin(), grants->end(), [&](const auto& grant) { return grant && grant->Type == name; });
}

bool AccountStateManager::AcceptLoginType(UniversalSdkType accountType) const {
    const auto password = GetPasswordGrant();
    return Accepts(accountType, password ? password->AllowLogin : PasswordAuthAccountType());
}

bool AccountStateManager::AcceptRegisterType(UniversalSdkType accountType) const {
    return Accepts(accountType, GetRegisterRule(Config->Distro).AccountType);
}

bool AccountStateManager::OnlyLoginByOAuth() const { return !GetPasswordGrant(); }

UniversalSdkType AccountStateManager::MatchAccountTypeByAccount(const std::string& account) {
    if (Utils::RegexUtil::IsEmail(account)) return UniversalSdkType::Email;
    return Utils::RegexUtil::IsPhoneNumber(account) ? UniversalSdkType::Phone : UniversalSdkType::Unknown;
}

} // namespace Quorlimend::Services::Accounts
