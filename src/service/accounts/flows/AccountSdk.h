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

/// The accounts as the game sees them: login, renewal, profile and logout. A password login goes through the account
/// screens, a guest sends the device's id, and every other kind asks its native agent for a credential. Each outcome is
/// both the result of the call and an event of SdkEvents. Main thread only; the observables deliver there too.
class AccountSdk final : public Core::ISwitchLanguage, public std::enable_shared_from_this<AccountSdk> {
public:
    using LoginErrorCode = Accounts::LoginErrorCode;

    /// Says how to log in.
    struct LoginOptions {
        /// Without one, the distribution's first grant type counts.
        std::optional<UniversalSdkType> Type{};
        /// Whether a stored session is tried first. Without a value, the kind's default counts.
        std::optional<bool> AutoRenew{};
        /// Goes to the native agent.
        std::string Extra{};
        /// Learns whether a renewal that was tried has succeeded.
        std::function<void(bool)> AfterRenew{};
        bool DisableLoadingScreen = false;
        /// Makes a failed renewal the result, instead of going on to a fresh login.
        bool DisableAutoLoginAfterAutoRenew = false;
    };

    enum class GetUserProfileMode { Local = 0, Remote = 1 };

    /// What a native agent answers when its login went well.
    struct AgentLoginResponse {
        /// The credential for the server.
        std::string Json;
    };
    using AgentLoginResult = Core::Result<AgentLoginResponse, DuveRed::Agent::SdkError>;

    /// Lies behind a login result whose code is NativeClientError.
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

    /// Starts the accounts. A later call makes another facade over the same login state, and binds nothing twice.
    static std::shared_ptr<AccountSdk> Bootstrap(const AccountSdkConfig& config);

    /// A password login ends with the first login event, even a failed one, while the form stays open for another try;
    /// listen to SdkEvents::LoginResultAction to hear of all. Throws a std::logic_error when the distribution has no
    /// usable grant type, or no agent for the kind.
    Zorvan::Observable<LoginResult> Login(LoginOptions options);
    static LoginOptions GetDefaultLoginOptionsByLoginType(UniversalSdkType kind);
    /// Logs in with the stored session. One that began with an address also serves a phone number, and the reverse.
    Zorvan::Observable<LoginResult> Renew(UniversalSdkType loginType) const;
    /// Asks the kind's native agent for a credential. Throws a std::logic_error when there is no such agent.
    Zorvan::Observable<AgentLoginResult> AgentLogin(UniversalSdkType kind, const std::string& extra) const;
    bool HasSession() const;

    /// The remote mode fails with a TaskCancelled when a logout or another login comes before its reply.
    Zorvan::Observable<SdkState> GetUserProfile(GetUserProfileMode mode) const;
    /// With a warning, the player is asked first. The callback may be empty.
    void Logout(std::function<void()> onLogout, bool isNeedWarning) const;

    /// A language without texts falls back to that of the device, and then to the current one.
    void SwitchLanguage(const std::string& name);
    void SwitchLanguage(Zorvan::SystemLanguage language) override;

    AccountSdk& ShowAccountData();
    void HideAccountInformationBtn() const;
    void ShowMsg(const std::string& message) const;

private:
    AccountSdk();

    // The options that these get have a kind, and say whether to renew.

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
