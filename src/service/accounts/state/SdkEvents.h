#pragma once

#include <functional>
#include <optional>
#include <string>

#include "service/accounts/state/LoginResult.h"
#include "service/common/Multicast.h"

namespace Quorlimend::Services::Accounts {

/// Describes a successful login, registration or renewal of a stored login. Part of an AccountEventResult.
struct AccountSuccessResult {
    UniversalSdkType SdkType = UniversalSdkType::Unknown;
    bool IsRenew = false;
};

/// Describes a failed login, registration or renewal of a stored login. Part of an AccountEventResult.
struct AccountFailResult {
    UniversalSdkType SdkType = UniversalSdkType::Unknown;
    bool IsRenew = false;
    /// The server's error number or a LoginErrorCode. 0 if there is only a message.
    std::int32_t ErrCode = 0;
    /// The server's message. If nothing was sent to the server, a word such as "FrequentClick".
    std::string ErrMsg{};
    /// The error code and the message of the app store, if the login there has failed.
    std::string OriginErrCode = "0", OriginErrMsg{};
    std::string Extra{}; ///< Nothing sets it, so it is always empty.
};

using AccountEventResult = Core::Result<AccountSuccessResult, Core::Failure<AccountFailResult>>;

/// Events about logins, for the game and the account screens. The events are static members, so all instances of this
/// class share them. All events are raised on the main thread.
class SdkEvents {
public:
    template<class... Arguments> using Event = Quorlimend::Utils::Multicast<Arguments...>;
    template<class Signature> using Hook = std::function<Signature>;

    /// Raised when a login has succeeded or failed, and when a stored login was renewed.
    static inline Event<const AccountEventResult&> LoginResultAction;
    static inline Event<bool> LogoutAction; ///< Raised after a logout. The argument is always true.

    // The game can set the hooks below. A hook that is not set does nothing. This game sets only OnShowPrivacyPolicy.

    static inline Hook<void()> OnInitialized, OnShowPrivacyPolicy, OnClickBindApple, OnClickBindGoogle;
    static inline Hook<void(const std::string&)> OnDisAgreePrivacy;
    static inline Hook<void(const AccountEventResult&)> SignUpResultAction, RenewResultAction;
    static inline Hook<void(const LoginResult&)> OnAccountChange;
    static inline Hook<std::string()> OnGetLocalDeviceId, OnGetLocalDataId;
    static inline Hook<bool()> OnGetLegencyAvailable;

    // An exception from a hook is passed on to the caller of the functions below.

    void Initialized() const;
    void DisAgreePrivacy(const std::string& extra) const;
    void ShowPrivacyPolicy() const;
    void ClickBindApple() const;
    void ClickBindGoogle() const;
    std::optional<std::string> GetLocalDeviceId() const;
    std::optional<std::string> GetLocalDataId() const;
    bool GetLegencyAvailable() const;

    // If a handler of the events below throws, this is logged and the remaining handlers are skipped.

    void OnLoginResultAction(const AccountEventResult& accountEventResult) const;
    void OnLogoutAction(bool e) const;
    void OnSignUpResultAction(const AccountEventResult& accountEventResult) const;
    void OnAccountChanged(const LoginResult& result) const;
    void OnRenewResultAction(const AccountEventResult& accountEventResult) const;
};

} // namespace Quorlimend::Services::Accounts
