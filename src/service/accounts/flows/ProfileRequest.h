#pragma once

#include <memory>

#include "service/accounts/state/AccountStateManager.h"

namespace Quorlimend::Services::Accounts {

/// Asks the server for the player's profile. Refresh updates the profile of a player who is logged in. Renew logs the
/// player in with the stored session. If the player logs out, or logs in again, before the server replies, the reply is
/// ignored. Main thread only.
class ProfileRequest {
public:
    /// Fetches the player's profile and stores it in manager->State. The task throws if the request fails or takes
    /// longer than 10 seconds. The task is cancelled if the player logs out, or logs in again, before the server
    /// replies.
    static Zorvan::Task<SdkState> Refresh(std::shared_ptr<AccountStateManager> manager);

    /// Logs the player in with the stored session. Tries up to three times if the server can't be reached or is busy.
    /// Returns the error Cancelled if the player logs out, or logs in again, before the server replies.
    static Zorvan::Task<LoginResult> Renew(std::shared_ptr<AccountStateManager> manager, UniversalSdkType loginType,
                                           UniversalSdkType sessionType);

private:
    std::shared_ptr<AccountStateManager> manager;
    int generation;

    explicit ProfileRequest(std::shared_ptr<AccountStateManager> manager);

    Zorvan::Task<UserAuthService::LoginReply> Send() const;
    /// Tries once to renew the login. Throws an AutoRenewRetryError if it is worth trying again.
    Zorvan::Task<LoginResult> AttemptRenewal(UniversalSdkType loginType, UniversalSdkType sessionType) const;
    Zorvan::Task<LoginResult> RetryRenewal(UniversalSdkType loginType, UniversalSdkType sessionType) const;
    void CancelIfOutdated() const;
};

} // namespace Quorlimend::Services::Accounts
