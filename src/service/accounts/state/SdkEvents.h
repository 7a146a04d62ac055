#pragma once

#include <functional>
#include <optional>
#include <string>

#include "service/accounts/state/LoginResult.h"
#include "service/common/Multicast.h"

namespace Quorlimend::Services::Accounts {

/// What the listeners learn of a login, registration or renewal that went well.
struct AccountSuccessResult {
    UniversalSdkType SdkType = UniversalSdkType::Unknown;
    bool IsRenew = false;
};

/// What the listeners learn of one that failed.
struct AccountFailResult {
    UniversalSdkType SdkType = UniversalSdkType::Unknown;
    bool IsRenew = false;
    /// The server's error number or a LoginErrorCode; 0 when there is only a message.
    std::int32_t ErrCode = 0;
    /// The server's message, or a word of the flows such as "FrequentClick".
    std::string ErrMsg{};
    /// These two are a channel's own, when its login has failed.
    std::string OriginErrCode = "0", OriginErrMsg{};
    std::string Extra{};
};

using AccountEventResult = Core::Result<AccountSuccessResult, Core::Failure<AccountFailResult>>;

/// Tells the game and the account screens what has happened. The handlers belong to the process, so every instance
/// raises the same ones. All are raised on the main thread.
class SdkEvents {
public:
    template<class... Arguments> using Event = Quorlimend::Utils::Multicast<Arguments...>;
    template<class Signature> using Hook = std::function<Signature>;

    /// Raised by every login, also a failed one, and by a renewal that went well.
    static inline Event<const AccountEventResult&> LoginResultAction;
    static inline Event<bool> LogoutAction;

    // The host may fill these; an empty one does nothing.

    static inline Hook<void()> OnInitialized, OnShowPrivacyPolicy, OnClickBindApple, OnClickBindGoogle;
    static inline Hook<void(const std::string&)> OnDisAgreePrivacy;
    static inline Hook<void(const AccountEventResult&)> SignUpResultAction, RenewResultAction;
    static inline Hook<void(const LoginResult&)> OnAccountChange;
    static inline Hook<std::string()> OnGetLocalDeviceId, OnGetLocalDataId;
    static inline Hook<bool()> OnGetLegencyAvailable;

    // What a hook throws here reaches the caller.

    void Initialized() const;
    void DisAgreePrivacy(const std::string& extra) const;
    void ShowPrivacyPolicy() const;
    void ClickBindApple() const;
    void ClickBindGoogle() const;
    std::optional<std::string> GetLocalDeviceId() const;
    std::optional<std::string> GetLocalDataId() const;
    bool GetLegencyAvailable() const;

    // What a handler throws here is logged and skips the handlers after it, so that it cannot break a flow.

    void OnLoginResultAction(const AccountEventResult& accountEventResult) const;
    void OnLogoutAction(bool e) const;
    void OnSignUpResultAction(const AccountEventResult& accountEventResult) const;
    void OnAccountChanged(const LoginResult& result) const;
    void OnRenewResultAction(const AccountEventResult& accountEventResult) const;
};

} // namespace Quorlimend::Services::Accounts
