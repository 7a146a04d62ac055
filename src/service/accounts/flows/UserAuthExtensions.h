#pragma once

#include <map>
#include <optional>
#include <stdexcept>
#include <string>

#include "engine/tasks/Observable.h"
#include "service/accounts/clients/UserAuthClient.h"
#include "service/accounts/clients/UserProfileClient.h"
#include "service/accounts/state/LoginResult.h"

namespace Quorlimend::Services::Accounts {

class AccountStateManager;

/// Thrown when a stored login could not be renewed, but another attempt may succeed.
class AutoRenewRetryError : public std::runtime_error {
public:
    AutoRenewRetryError() : std::runtime_error("AutoRenewRetryError") {}
};

/// Sends login requests to the server. An accepted login becomes the current login state. An error is emitted as a
/// failed LoginResult, and never as an error of the observable.
class UserAuthExtensions {
public:
    using Login = Zorvan::Observable<LoginResult>;
    using Details = std::optional<std::map<std::string, std::string>>;

    /// Logs in with a password, after checking that this kind of account is allowed and that there is a network.
    static Login LoginByPassword(const UserAuthService::UserAuthClient& client, UniversalSdkType kind,
                                 const std::string& account, const std::string& password);
    /// Logs in as a guest or through an app store. credential is JSON that proves who the player is. The request is
    /// sent at once, even if nobody subscribes to the result.
    static Login LoginByCredential(const UserAuthService::UserAuthClient& client, UniversalSdkType kind,
                                   const std::string& credential);
    /// Turns the server's replies into login results. An accepted login becomes the current one and is confirmed to the
    /// app store. If the confirmation throws, the player is logged out again.
    static Login SetupAgentHubUserInfoAndCatchApiException(
        UniversalSdkType kind, const Zorvan::Observable<UserAuthService::LoginReply>& replies);

    // If the two checks below succeed, the LoginResult that they return contains no login state.

    static Login AccountTypeCheck(UniversalSdkType kind);
    static Login InternetReachabilityCheck(const SdkState& = {});

    /// Returns a failed result for a kind of login that the game's configuration does not allow.
    static LoginResult MakeUnsupportedKindResult();
    /// Returns a failed result for a device without a network. cause is the exception of the failed request, or null.
    static LoginResult MakeOfflineResult(std::exception_ptr cause = nullptr);
    /// Returns a failed result for an unexpected exception.
    static LoginResult MakeUnexpectedResult(std::exception_ptr cause);

    static LoginErrorCode ToLoginErrorCode(std::int32_t responseCode);
    /// Converts an exception to a LoginFailure. Its description is the message that the server sent for the player, or
    /// else a general text for the error code.
    static LoginFailure ToLoginFailure(const Core::ApiException& exception);
    /// Returns the server's message for the player from the details of an error. Returns nothing if the details contain
    /// no message.
    static std::optional<std::string> FindServersText(const Details& details);
    /// Marks the user as banned. Takes the remaining time of the ban and the user's id from the error's details, if
    /// they are there.
    static void HandleBanInfo(User& user, const Details& details);
    /// If the failure is a ban, stores the ban in the user of the login state. Until the next login, the login form
    /// then says so each time it is opened.
    static void KeepBan(AccountStateManager& manager, const LoginFailure& failure);

    /// Asks the server to end the player's session, without waiting for the reply. A failure is only logged.
    static void RevokeLatestSessionOrDefault(const UserAuthService::UserProfileClient& profileClient);
};

} // namespace Quorlimend::Services::Accounts
