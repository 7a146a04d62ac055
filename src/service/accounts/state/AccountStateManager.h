#pragma once

#include <memory>
#include <string>

#include "service/accounts/clients/APIsClient.h"
#include "service/accounts/state/SdkEvents.h"
#include "service/accounts/state/SdkState.h"

namespace Quorlimend::Services::Accounts {

/// How a player has logged in.
struct GrantInfo {
    UniversalSdkType LoginBy = UniversalSdkType::Unknown;
    std::string OpenId{}; ///< Nothing uses it.
};

/// Holds the login state, and stores it on the device so that the next run of the game can renew the login. Also says
/// which kinds of account the game accepts. Main thread only.
class AccountStateManager {
public:
    using GameConfig = DuveRed::Config::GameConfig;

    /// The only instance. Null until AccountSdk::Bootstrap is called.
    static inline std::shared_ptr<AccountStateManager> Instance;

    APIsClient Client;
    std::shared_ptr<Services::Core::QuorlimendServiceCore> Core;
    SdkState State;
    SdkEvents Events;
    std::shared_ptr<GameConfig> Config;
    /// Raised by Logout and by ExternalLogout. SdkEvents::LogoutAction is raised only by Logout.
    Zorvan::CallbackList<> clearedEvent;

    /// Reads the stored session, and uses its token for requests. The player is not logged in until AccountSdk renews
    /// this session.
    AccountStateManager(std::shared_ptr<Services::Core::QuorlimendServiceCore> core,
                        std::shared_ptr<GameConfig> config);

    bool HasLoggedIn() const { return State.Status == LoginStatus::LoggedIn; }
    /// Returns a number that changes with every login and logout. If the number has changed while a request was
    /// running, the reply belongs to an earlier login.
    int GetGeneration() const { return generation; }
    DuveRed::Agent::AgentHub& GetAgentHub() const;

    /// Logs in the player whom the reply names, and stores the login. The caller must raise the login event. Throws a
    /// std::invalid_argument if the reply has no token, user or player.
    void Login(const UserAuthService::LoginReply& reply, const GrantInfo& grantInfo);
    void Login(UniversalSdkType loginBy, const UserAuthService::LoginReply& reply);
    /// Logs out on this device and raises the logout event.
    void Logout();
    /// Logs out on this device without raising the logout event.
    void ExternalLogout();

    bool AcceptLoginType(UniversalSdkType accountType) const;
    /// Whether players may register accounts of this kind, such as Email. Ignores whether registration is closed at the
    /// moment.
    bool AcceptRegisterType(UniversalSdkType accountType) const;
    /// Whether players can log in only as guests or through an app store, and not with a password.
    bool OnlyLoginByOAuth() const;
    /// Returns Email or Phone, depending on what the account looks like, or Unknown if it is neither.
    static UniversalSdkType MatchAccountTypeByAccount(const std::string& account);

private:
    int generation = 0;

    std::shared_ptr<DuveRed::Config::PasswordAuthGrantType> GetPasswordGrant() const;
    bool Accepts(UniversalSdkType accountType, DuveRed::Config::PasswordAuthAccountType passwordAccounts) const;
    void RestoreSession();
};

} // namespace Quorlimend::Services::Accounts
