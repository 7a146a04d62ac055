#pragma once

#include <memory>
#include <string>

#include "service/accounts/clients/APIsClient.h"
#include "service/accounts/state/SdkEvents.h"
#include "service/accounts/state/SdkState.h"

namespace Quorlimend::Services::Accounts {

/// Says how a login came about.
struct GrantInfo {
    UniversalSdkType LoginBy = UniversalSdkType::Unknown;
    std::string OpenId{};
};

/// Owns the login state, and keeps the stored session and the token of the requests in step with it. It also answers
/// which kinds of accounts the distribution accepts. Main thread only.
class AccountStateManager {
public:
    using GameConfig = DuveRed::Config::GameConfig;

    /// The one manager of the process; null until the accounts are bootstrapped.
    static inline std::shared_ptr<AccountStateManager> Instance;

    APIsClient Client;
    std::shared_ptr<Services::Core::QuorlimendServiceCore> Core;
    SdkState State;
    SdkEvents Events;
    std::shared_ptr<GameConfig> Config;
    /// Raised at every logout, also at one that the game is not told of.
    Zorvan::CallbackList<> clearedEvent;

    /// Takes over the token of a stored session. Nobody counts as logged in until that session is renewed.
    AccountStateManager(std::shared_ptr<Services::Core::QuorlimendServiceCore> core,
                        std::shared_ptr<GameConfig> config);

    bool HasLoggedIn() const { return State.Status == LoginStatus::LoggedIn; }
    /// Changes with every login and logout, so that a request can tell whether its reply still concerns anybody.
    int GetGeneration() const { return generation; }
    DuveRed::Agent::AgentHub& GetAgentHub() const;

    /// Makes the reply the current login and stores it; raising the event is the caller's job. A reply without a usable
    /// token, user or player throws a std::invalid_argument and changes nothing.
    void Login(const UserAuthService::LoginReply& reply, const GrantInfo& grantInfo);
    void Login(UniversalSdkType loginBy, const UserAuthService::LoginReply& reply);
    /// Forgets the login on this device and raises the logout event.
    void Logout();
    /// Forgets the login without the logout event.
    void ExternalLogout();

    bool AcceptLoginType(UniversalSdkType accountType) const;
    /// A registration that is disabled for now still accepts its kinds.
    bool AcceptRegisterType(UniversalSdkType accountType) const;
    /// Whether the distribution has no password accounts at all.
    bool OnlyLoginByOAuth() const;
    /// Returns Email, Phone or Unknown.
    static UniversalSdkType MatchAccountTypeByAccount(const std::string& account);

private:
    int generation = 0;

    std::shared_ptr<DuveRed::Config::PasswordAuthGrantType> GetPasswordGrant() const;
    bool Accepts(UniversalSdkType accountType, DuveRed::Config::PasswordAuthAccountType passwordAccounts) const;
    void RestoreSession();
};

} // namespace Quorlimend::Services::Accounts
