/*
 * Sends login requests and turns every reply or standard exception into a LoginResult. A password
 * login first passes the account type and network checks, while a credential login is sent at
 * once; both then go through SetupAgentHubUserInfoAndCatchApiException. A good reply is stored in
 * the AccountStateManager and then confirmed to the AgentHub, and a refusal is translated into a
 * LoginFailure. The translation and the storing of bans also serve callers that handle an
 * ApiException themselves.
 */
#include "service/accounts/flows/UserAuthExtensions.h"

#include "engine/core/Log.h"
#include "engine/net/HttpErrors.h"
#include "engine/net/Network.h"
#include "service/accounts/flows/LoginErrorCodeExtension.h"
#include "service/accounts/state/AccountStateManager.h"
#include "service/accounts/state/ObservableResultExtension.h"
#include "service/accounts/texts/Localization.h"
#include "service/agents/AgentHub.h"

namespace Quorlimend::Services::Accounts {

using UserAuthService::LoginArgs;
using UserAuthService::LoginReply;
using UserAuthService::UserAuthClient;
using Zorvan::NameOf;
using Zorvan::Observable;

namespace {

// LoginAsync runs while the lambda is being built, so the request starts with this call and the
// lambda only hands out the same task. The reply is moved to the main thread before the login
// state is changed.
Observable<LoginResult> SendLogin(const UserAuthClient& client, const LoginArgs& args) {
    const auto reply = Observable<LoginReply>::FromTask([request = client.LoginAsync(args)] { return request; });
    return UserAuthExtensions::SetupAgentHubUserInfoAndCatchApiException(args.LoginType, reply.ObserveOnMainThread());
}

// A native user counts only if its id isn't empty. Otherwise the account's own id is used, for
// example 1024 as "1024", with an empty name and extra; reply.User must be set in that case.
void ConfirmToNativeSide(DuveRed::Agent::AgentHub& hub, const LoginReply& reply) {
    const bool isNative = reply.NativeUser && !reply.NativeUser->Id.empty();
    hub.userInfo.UserId = isNative ? reply.NativeUser->Id : std::to_string(reply.User->Id);
    hub.userInfo.UserName = isNative ? reply.NativeUser->Name : "";
    hub.GetAccount().callLoginConfirmSuccess(isNative ? reply.NativeUser->Extra : "");
}

LoginResult AcceptLoginReply(AccountStateManager& manager, UniversalSdkType kind, const LoginReply& reply) {
    Zorvan::Log::Info("login success, type: ", NameOf(kind));
    manager.Login(kind, reply);
    try {
        ConfirmToNativeSide(manager.GetAgentHub(), reply);
    } catch (...) {
        // The manager already counts the player as logged in, so a failed confirmation has to undo
        // that. The rethrown exception then becomes a failed result in the Catch handlers of the
        // caller.
        manager.ExternalLogout();
        throw;
    }
    return LoginResult::Ok(manager.State);
}

LoginResult AcceptLoginRefusal(AccountStateManager& manager, UniversalSdkType kind, const Core::ApiException& refusal) {
    const LoginFailure failure = UserAuthExtensions::ToLoginFailure(refusal);
    UserAuthExtensions::KeepBan(manager, failure);
    Zorvan::Log::Warning("login failed, type: ", NameOf(kind), ", e: ApiException, message: ", refusal.what(),
                         ", error: ", NameOf(failure.Error), ", description: ", failure.Description);
    return LoginResult::Err(failure);
}

/// Returns whether the account service sends this code. All other codes are created by the game itself.
bool IsSentByServer(LoginErrorCode code) {
    using enum LoginErrorCode;
    switch (code) {
    case InvalidArgument:
    case Unauthenticated:
    case PlayerHasBeenBanned:
    case PlayerBetaAccessNotAvailable:
    case PlayerBetaAccessExpired:
    case PlayerBetaAccessNotStarted:
    case CloseServices:
    case DistroLoginNotAllowed:
    case DistroNewPlayerNotAllowed:
    case InternalError: return true;
    case UserNotExists:
    case Ok:
    case FunctionNotFound:
    case UnExpectError:
    case NetworkUnavailable:
    case Timeout:
    case ServiceUnavailable:
    case NativeClientError:
    case LoginAttemptThrottled:
    case Cancelled: break;
    }
    // Also reached by a number that matches no enumerator, since ToLoginErrorCode converts numbers
    // from the server unchecked.
    return false;
}

// Returns nothing if there are no details, the key is missing or ParseWhole rejects the text. The
// order of the tests matters, because at() needs an existing key.
std::optional<std::int64_t> FindNumberDetail(const UserAuthExtensions::Details& details, const std::string& key) {
    std::int64_t number = 0;
    if (!details || !details->contains(key) || !Zorvan::Detail::ParseWhole(details->at(key), number)) return {};
    return number;
}

} // namespace

UserAuthExtensions::Login UserAuthExtensions::LoginByPassword(const UserAuthClient& client, UniversalSdkType kind,
                                                              const std::string& account, const std::string& password) {
    const LoginArgs args{.LoginType = kind, .Account = account, .Password = password};
    const Login checked =
        ObservableResultExtension::AndThen(AccountTypeCheck(kind).ObserveOnMainThread(), &InternetReachabilityCheck);
    // SendLogin starts the request at once, so it has to stay inside this lambda, behind the
    // checks. The client and the arguments are captured by value because the lambda can run after
    // this method has returned.
    return ObservableResultExtension::AndThen(checked,
                                              [client, args](const SdkState&) { return SendLogin(client, args); });
}

// Makes neither of the checks of LoginByPassword. A missing connection shows up only when the
// request fails with an HttpRequestError.
UserAuthExtensions::Login UserAuthExtensions::LoginByCredential(const UserAuthClient& client, UniversalSdkType kind,
                                                                const std::string& credential) {
    return SendLogin(client, {.LoginType = kind, .Credential = credential});
}

UserAuthExtensions::Login UserAuthExtensions::SetupAgentHubUserInfoAndCatchApiException(
    UniversalSdkType kind, const Observable<LoginReply>& replies) {
    const auto manager = AccountStateManager::Instance;
    // The handlers go from narrow to general, as the last one takes any std::exception and would
    // hide the others. They also cover exceptions thrown by AcceptLoginReply.
    return replies.Select([=](const LoginReply& reply) { return AcceptLoginReply(*manager, kind, reply); })
        .Catch<Core::ApiException>([=](const Core::ApiException& refusal) {
            return Login::Return(AcceptLoginRefusal(*manager, kind, refusal));
        })
        .Catch<Zorvan::HttpRequestError>(
            [](const Zorvan::HttpRequestError&) { return Login::Return(MakeOfflineResult(std::current_exception())); })
        .Catch([kind](const std::exception& error) {
            Zorvan::Log::Error("login failed and got unknown exception, type: ", NameOf(kind),
                               ", e: std::exception, message: ", error.what());
            // std::current_exception() is null outside a catch block, so this relies on Catch
            // calling the handler while the exception is still being handled.
            return Login::Return(MakeUnexpectedResult(std::current_exception()));
        });
}

UserAuthExtensions::Login UserAuthExtensions::AccountTypeCheck(UniversalSdkType kind) {
    const AccountStateManager& manager = *AccountStateManager::Instance;
    const bool isAccepted = manager.AcceptLoginType(kind) || manager.OnlyLoginByOAuth();
    // The empty state in Ok only means "go on"; the next steps ignore it.
    return Login::Return(isAccepted ? LoginResult::Ok({}) : MakeUnsupportedKindResult());
}

UserAuthExtensions::Login UserAuthExtensions::InternetReachabilityCheck(const SdkState&) {
    return Login::Return(Zorvan::Network::IsReachable() ? LoginResult::Ok({}) : MakeOfflineResult());
}

LoginResult UserAuthExtensions::MakeUnsupportedKindResult() {
    return LoginResult::Err(
        {LoginErrorCode::InvalidArgument,
         Localize::Translate("cloudsave/config_not_support_loginType", "暂时不支持此账号类型进行登录")});
}

LoginResult UserAuthExtensions::MakeOfflineResult(std::exception_ptr cause) {
    constexpr LoginErrorCode code = LoginErrorCode::NetworkUnavailable;
    return LoginResult::Err({code, LoginErrorCodeExtension::Localize(code), std::nullopt, std::move(cause)});
}

// The player reads the text for InternalError, but the code stays UnExpectError, so callers can
// tell the two apart.
LoginResult UserAuthExtensions::MakeUnexpectedResult(std::exception_ptr cause) {
    const std::string description = LoginErrorCodeExtension::Localize(LoginErrorCode::InternalError);
    return LoginResult::Err({LoginErrorCode::UnExpectError, description, std::nullopt, std::move(cause)});
}

LoginErrorCode UserAuthExtensions::ToLoginErrorCode(std::int32_t responseCode) {
    using Common = Core::CommonErrorCodes;
    using enum LoginErrorCode;
    switch (responseCode) {
    case Common::SUCCESS:
    case Common::NOT_FOUND: return UserNotExists;
    case Common::INVALID_INPUT: return InvalidArgument;
    case Common::TEMPORARY_UNAVAILABLE: return ServiceUnavailable;
    case Common::CLOSED: return CloseServices;
    case Common::NETWORK_UNREACHABLE:
    case Common::NETWORK_UNTRUSTED: return NetworkUnavailable;
    case Common::NETWORK_TIMEOUT: return Timeout;
    case Common::INTERNAL_ERROR: return InternalError;
    default: break;
    }
    // The remaining numbers are read as login codes, but only those the server sends are kept. A
    // reply with the number of Cancelled, for instance, becomes UnExpectError, so it can't pass
    // for a cancellation by the game.
    const LoginErrorCode sameNumber{responseCode};
    return IsSentByServer(sameNumber) ? sameNumber : UnExpectError;
}

LoginFailure UserAuthExtensions::ToLoginFailure(const Core::ApiException& exception) {
    const LoginErrorCode code = ToLoginErrorCode(exception.Result.Error);
    const Details& details = exception.Result.Errordetails;
    const std::optional<std::string> text = FindServersText(details);
    // The server's own text wins over the game's text for the code. The exception is copied, so
    // the failure can outlive the handler that caught it.
    return {code, text ? *text : LoginErrorCodeExtension::Localize(code), details, std::make_exception_ptr(exception)};
}

std::optional<std::string> UserAuthExtensions::FindServersText(const Details& details) {
    if (!details || !details->contains("localizedDetail")) return {};
    return details->at("localizedDetail");
}

void UserAuthExtensions::KeepBan(AccountStateManager& manager, const LoginFailure& failure) {
    if (failure.Error == LoginErrorCode::PlayerHasBeenBanned) HandleBanInfo(manager.State.User, failure.Details);
}

// Without a readable "timeLeft" the remaining time is -1, and without a readable "uid" the old id
// stays. With "timeLeft" as "3600" and no "uid", the time becomes 3600 and the id is unchanged.
void UserAuthExtensions::HandleBanInfo(User& user, const Details& details) {
    user.Banned = true;
    user.RemainingBanTime = FindNumberDetail(details, "timeLeft").value_or(-1);
    user.Id = FindNumberDetail(details, "uid").value_or(user.Id);
}

// Doesn't wait for the server: the caller gets no result, and a failure is only logged.
void UserAuthExtensions::RevokeLatestSessionOrDefault(const UserAuthService::UserProfileClient& profileClient) {
    profileClient.LogoutAsync().OnFinished([](const auto& request) {
        if (const auto error = request.GetError())
            Zorvan::Log::Warning("RevokeLatestSessionOrDefault failed: ", Zorvan::GetErrorText(error));
    });
}

} // namespace Quorlimend::Services::Accounts
