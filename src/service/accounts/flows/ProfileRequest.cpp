/*
 * Fetches the player's profile and writes it into the shared AccountStateManager, either to update
 * a logged-in player or to renew a login. Both entry points build a request that notes the
 * manager's generation, and Send compares it before sending and after the answer, so the result of
 * an ended login isn't stored. A renewal has three layers: Renew turns exceptions into results,
 * RetryRenewal repeats, and AttemptRenewal makes one try.
 */
#include "service/accounts/flows/ProfileRequest.h"

#include "engine/core/Assert.h"
#include "engine/core/Log.h"
#include "engine/tasks/MainThread.h"
#include "engine/tasks/Timer.h"
#include "service/accounts/flows/UserAuthExtensions.h"

namespace Quorlimend::Services::Accounts {

using UserAuthService::LoginReply;
using Zorvan::Task;

namespace {

constexpr std::chrono::seconds ProfileTimeLimit{10}, RenewalPause{1};
constexpr int RenewalAttempts = 3;

// Compares the raw number with both the login codes and the common codes, because a refusal can
// carry a number from either set.
bool IsWorthAnotherRenewal(std::int32_t error) {
    using enum LoginErrorCode;
    for (const LoginErrorCode code : {NetworkUnavailable, InternalError, Timeout, ServiceUnavailable})
        if (error == static_cast<std::int32_t>(code)) return true;
    return error == Core::CommonErrorCodes::TEMPORARY_UNAVAILABLE || error == Core::CommonErrorCodes::NETWORK_TIMEOUT;
}

} // namespace

// The parameter is already moved from when generation is read, so the member is read through
// this->. This relies on manager being declared before generation in the class.
ProfileRequest::ProfileRequest(std::shared_ptr<AccountStateManager> manager)
    : manager(std::move(manager)), generation(this->manager->GetGeneration()) {}

Task<SdkState> ProfileRequest::Refresh(std::shared_ptr<AccountStateManager> manager) {
    const ProfileRequest request(manager);
    const LoginReply reply = co_await request.Send();
    manager->State.User = User::From(reply);
    Zorvan::Log::Info("[nativeUserInfo] refresh user profile, nativeUser is null: ",
                      reply.NativeUser ? "False" : "True");
    co_return manager->State;
}

Task<LoginResult> ProfileRequest::Renew(std::shared_ptr<AccountStateManager> manager, UniversalSdkType loginType,
                                        UniversalSdkType sessionType) {
    const ProfileRequest request(manager);
    try {
        co_return co_await request.RetryRenewal(loginType, sessionType);
    } catch (const Zorvan::TaskCancelled&) {
        co_return LoginResult::Err({LoginErrorCode::Cancelled});
    } catch (...) {
        // Also reached when the last attempt ends in AutoRenewRetryError. AttemptRenewal raises no
        // event in that case, so it is raised here.
        const std::exception_ptr error = std::current_exception();
        Zorvan::Log::Error(Zorvan::GetErrorText(error));
        const AccountFailResult reason{.SdkType = sessionType, .IsRenew = true};
        manager->Events.OnRenewResultAction(AccountEventResult::Err({.Error = reason, .Exception = error}));
        co_return UserAuthExtensions::MakeUnexpectedResult(error);
    }
}

Task<LoginResult> ProfileRequest::RetryRenewal(UniversalSdkType loginType, UniversalSdkType sessionType) const {
    for (int attempt = 1;; ++attempt) {
        try {
            co_return co_await AttemptRenewal(loginType, sessionType);
        } catch (const AutoRenewRetryError& error) {
            Zorvan::Log::Exception(error);
            if (attempt == RenewalAttempts) throw;
        }
        // C++ forbids co_await in a catch handler, so the pause comes after it. Three failed
        // attempts make two pauses, since the third failure is rethrown above.
        const Task<> pause = Zorvan::Delay(RenewalPause);
        co_await pause;
    }
}

Task<LoginResult> ProfileRequest::AttemptRenewal(UniversalSdkType loginType, UniversalSdkType sessionType) const {
    SdkState& state = manager->State;
    try {
        const LoginReply reply = co_await Send();
        state.User = User::From(reply);
    } catch (const Core::ApiException& refusal) {
        const LoginFailure failure = UserAuthExtensions::ToLoginFailure(refusal);
        UserAuthExtensions::KeepBan(*manager, failure);
        // Has to come before the event, so that listeners don't hear of a failure that is about to
        // be retried.
        if (IsWorthAnotherRenewal(refusal.Result.Error)) throw AutoRenewRetryError();
        const AccountFailResult reason{sessionType, true, static_cast<std::int32_t>(failure.Error),
                                       failure.Description};
        manager->Events.OnRenewResultAction(AccountEventResult::Err({.Error = reason, .Exception = failure.Exception}));
        co_return LoginResult::Err(failure);
    }
    // Set before the events, so that listeners who read the state find the player logged in.
    state.Status = LoginStatus::LoggedIn;
    const auto success = AccountEventResult::Ok({.SdkType = sessionType, .IsRenew = true});
    manager->Events.OnRenewResultAction(success);
    manager->Events.OnLoginResultAction(success);
    state.CurrentLoginType = loginType;
    co_return LoginResult::Ok(state);
}

Task<LoginReply> ProfileRequest::Send() const {
    // Matters for repeated attempts: if the player logged out during the pause, no further request
    // is sent.
    CancelIfOutdated();
    const UserAuthService::GetUserProfileWhereInput input{manager->Config->GetAllGrantTypeKey()};
    const auto start = [&] { return manager->Client.UserProfile.GetUserProfileAsync(input); };
    const Task<LoginReply> reply = Zorvan::Observable<LoginReply>::FromTask(start).Timeout(ProfileTimeLimit).First();
    try {
        co_await reply;
    } catch (...) {
        // If the login has ended too, the cancellation replaces the original error, and Renew
        // returns Cancelled without raising a failure event.
        CancelIfOutdated();
        throw;
    }
    CancelIfOutdated();
    co_return reply.GetResult();
}

void ProfileRequest::CancelIfOutdated() const {
    ZORVAN_ASSERT(Zorvan::MainThread::IsCurrent()); // the caller goes on to change the login state
    if (manager->GetGeneration() != generation) throw Zorvan::TaskCancelled("The login has ended meanwhile.");
}

} // namespace Quorlimend::Services::Accounts
