#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>

#include "engine/scene/Node.h"
#include "service/accounts/flows/AccountSdkConfig.h"
#include "service/accounts/state/AccountStateManager.h"
#include "service/agents/SdkError.h"
#include "service/core/ISwitchLanguage.h"

namespace Quorlimend::Services::Accounts {

/// The game's interface to player accounts: login, profile and logout. Depending on the kind of login, players enter a
/// password, play as guests or log in through an app store. Main thread only.
class AccountSdk final : public Core::ISwitchLanguage, public std::enable_shared_from_this<AccountSdk> {
public:
    using LoginErrorCode = Accounts::LoginErrorCode;

    /// The options for a login.
    struct LoginOptions {
        /// The kind of login. If empty, Login uses the first one in the game's configuration, DistroInfo::GrantTypes.
        std::optional<UniversalSdkType> Type{};
        /// Whether Login first tries to renew the session that is stored on this device. If empty, Login tries this
        /// only for email, phone, Steam and guest accounts.
        std::optional<bool> AutoRenew{};
        /// Text for the login page of an app store. Other kinds of login ignore it.
        std::string Extra{};
        /// Called after Login has tried the stored session. The argument is true if the player is now logged in.
        std::function<void(bool)> AfterRenew{};
        bool DisableLoadingScreen = false;
        /// If true, Login fails when the stored session can't be renewed. If false, Login then starts a new login.
        bool DisableAutoLoginAfterAutoRenew = false;
    };

    enum class GetUserProfileMode { Local = 0, Remote = 1 };

    /// What an app store sends after the player has logged in there.
    struct AgentLoginResponse {
        /// JSON with which our server checks the login at the app store.
        std::string Json;
    };
    using AgentLoginResult = Core::Result<AgentLoginResponse, DuveRed::Agent::SdkError>;

    /// Describes why a login at an app store has failed. Stored in the LoginResult, whose code is then
    /// NativeClientError.
    class NativeClientException : public std::runtime_error {
    public:
        std::string ErrorCode, Reason;

        NativeClientException(std::string errorCode, std::string reason)
            : std::runtime_error("native login error " + errorCode), ErrorCode(std::move(errorCode)),
              Reason(std::move(reason)) {}
    };

    /// The canvas of the account screens.
    Zorvan::Ptr<Zorvan::Node> Root;
    std::shared_ptr<AccountStateManager> StateManager;

    /// Starts the account system and returns the interface to it. Further calls return a new AccountSdk that shares the
    /// login state with the first.
    static std::shared_ptr<AccountSdk> Bootstrap(const AccountSdkConfig& config);

    /// Logs the player in and emits the result of the first attempt. After a wrong password, the player can try again
    /// in the login form. SdkEvents::LoginResultAction reports the results of these further attempts. Throws a
    /// std::logic_error if the game is not configured for this kind of login.
    Zorvan::Observable<LoginResult> Login(LoginOptions options);
    static LoginOptions GetDefaultLoginOptionsByLoginType(UniversalSdkType kind);
    /// Logs in with the session that is stored on this device. Fails if the session comes from another kind of login
    /// than loginType. Email and phone count as the same kind.
    Zorvan::Observable<LoginResult> Renew(UniversalSdkType loginType) const;
    /// Opens the login of an app store. The result holds what our server needs to check that login. Throws a
    /// std::logic_error if the game has no agent for this app store.
    Zorvan::Observable<AgentLoginResult> AgentLogin(UniversalSdkType kind, const std::string& extra) const;
    bool HasSession() const;

    /// Returns the login state. If mode is Remote, first updates the player's profile from the server. The update is
    /// cancelled if the player logs out, or logs in again, before the server has replied.
    Zorvan::Observable<SdkState> GetUserProfile(GetUserProfileMode mode) const;
    /// Logs the player out and then calls onLogout, which may be null. If isNeedWarning is true, asks the player to
    /// confirm the logout first.
    void Logout(std::function<void()> onLogout, bool isNeedWarning) const;

    /// Sets the language of the account texts. If there are no texts in this language, uses the device's language. If
    /// there are none in the device's language either, keeps the current language.
    void SwitchLanguage(const std::string& name);
    void SwitchLanguage(Zorvan::SystemLanguage language) override;

    AccountSdk& ShowAccountData();
    void HideAccountInformationBtn() const;
    void ShowMsg(const std::string& message) const;

private:
    AccountSdk();

    // LoginOptions that are passed to the functions below must have values for Type and AutoRenew.

    Zorvan::Observable<LoginResult> RenewOrLogin(const LoginOptions& options);
    Zorvan::Observable<LoginResult> LoginByUniversalType(const LoginOptions& options);

    Zorvan::Observable<LoginResult> LoginByPasswordAuth() const;
    Zorvan::Observable<LoginResult> LoginByGuestAuth() const;
    Zorvan::Observable<LoginResult> LoginByAgent(UniversalSdkType kind, const std::string& extra);
    Zorvan::Observable<LoginResult> LoginByCredentialAndSendEvent(UniversalSdkType kind,
                                                                  const std::string& credential) const;
    LoginResult ReportNativeFailure(UniversalSdkType kind, const DuveRed::Agent::SdkError& error) const;
    void FinishLogin(const LoginResult& result) const;
};

} // namespace Quorlimend::Services::Accounts
