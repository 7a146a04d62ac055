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

/// Marks a failure of a renewal that another attempt may not meet.
class AutoRenewRetryError : public std::runtime_error {
public:
    AutoRenewRetryError() : std::runtime_error("AutoRenewRetryError") {}
};

/// Sends logins to the server, and turns what comes back into the login state and a LoginResult. The observables never
/// fail: every error is a result, delivered on the main thread.
class UserAuthExtensions {
public:
    using Login = Zorvan::Observable<LoginResult>;
    using Details = std::optional<std::map<std::string, std::string>>;

    /// Checks the kind and the network first.
    static Login LoginByPassword(const UserAuthService::UserAuthClient& client, UniversalSdkType kind,
                                 const std::string& account, const std::string& password);
    /// Sends the request at once. The credential is the JSON text of a guest or a channel.
    static Login LoginByCredential(const UserAuthService::UserAuthClient& client, UniversalSdkType kind,
                                   const std::string& credential);
    /// Makes each reply the current login and confirms it to the native side. If that fails, nobody stays logged in.
    static Login SetupAgentHubUserInfoAndCatchApiException(
        UniversalSdkType kind, const Zorvan::Observable<UserAuthService::LoginReply>& replies);

    // A success of these two carries no state.

    static Login AccountTypeCheck(UniversalSdkType kind);
    static Login InternetReachabilityCheck(const SdkState& = {});

    /// These return the results for a kind that the distribution refuses, for a device without a network, and for an
    /// exception that nobody expected.
    static LoginResult MakeUnsupportedKindResult();
    static LoginResult MakeOfflineResult(std::exception_ptr cause = nullptr);
    static LoginResult MakeUnexpectedResult(std::exception_ptr cause);

    static LoginErrorCode ToLoginErrorCode(std::int32_t responseCode);
    /// A text that the server has sent for the player replaces the code's own.
    static LoginFailure ToLoginFailure(const Core::ApiException& exception);
    /// Returns the text that the server has sent for the player, if there is one.
    static std::optional<std::string> FindServersText(const Details& details);
    /// Marks the user as banned. A detail that is no number counts as missing.
    static void HandleBanInfo(User& user, const Details& details);
    /// Marks whoever is logged in, if the failure is a ban. While nobody is, the next person at the login form may be
    /// another one, and nothing is kept.
    static void KeepBan(AccountStateManager& manager, const LoginFailure& failure);

    /// Ends the session on the server, in the background. A failure is only a warning in the log.
    static void RevokeLatestSessionOrDefault(const UserAuthService::UserProfileClient& profileClient);
};

} // namespace Quorlimend::Services::Accounts
