#pragma once

#include <memory>

#include "service/accounts/state/AccountStateManager.h"

namespace Quorlimend::Services::Accounts {

/// Asks the server who the current token belongs to, to refresh the user or to renew a stored session. It remembers the
/// login for which it was made: once that is over, whatever comes back is dropped. Main thread only.
class ProfileRequest {
public:
    /// Writes the user into the state. The task fails with the request's error or a TimeoutError, and is cancelled when
    /// a logout or another login came first.
    static Zorvan::Task<SdkState> Refresh(std::shared_ptr<AccountStateManager> manager);

    /// Logs the player in with the stored session, and raises the events. A server that is busy or slow is asked up to
    /// three times. When a logout or another login came first, the result is Cancelled and no event is raised.
    static Zorvan::Task<LoginResult> Renew(std::shared_ptr<AccountStateManager> manager, UniversalSdkType loginType,
                                           UniversalSdkType sessionType);

private:
    std::shared_ptr<AccountStateManager> manager;
    int generation;

    explicit ProfileRequest(std::shared_ptr<AccountStateManager> manager);

    Zorvan::Task<UserAuthService::LoginReply> Send() const;
    /// Throws an AutoRenewRetryError when another attempt may do better.
    Zorvan::Task<LoginResult> AttemptRenewal(UniversalSdkType loginType, UniversalSdkType sessionType) const;
    Zorvan::Task<LoginResult> RetryRenewal(UniversalSdkType loginType, UniversalSdkType sessionType) const;
    void CancelIfOutdated() const;
};

} // namespace Quorlimend::Services::Accounts
