#pragma once

#include <memory>

#include "service/accounts/clients/UserAuthClient.h"
#include "service/accounts/clients/UserProfileClient.h"
#include "service/core/QuorlimendServiceCore.h"

namespace Quorlimend::Services::Accounts {

/// Holds the two HTTP clients of the account service, UserAuth and UserProfile. Both send their requests through Core,
/// which adds the player's token.
struct APIsClient {
    std::shared_ptr<Services::Core::QuorlimendServiceCore> Core;
    UserAuthService::UserAuthClient UserAuth;
    UserAuthService::UserProfileClient UserProfile;

    explicit APIsClient(const std::shared_ptr<Services::Core::QuorlimendServiceCore>& core)
        : Core(core),
          UserAuth(core->Client.Client.AsHttpClient()->GetBaseAddress(), core->Client.Client.AsHttpClient()),
          UserProfile(UserAuth.BaseUrl, UserAuth.GetHttpClient()) {}

    Services::Core::QuorlimendSdkHttpClient& Client() const { return Core->Client; }
};

} // namespace Quorlimend::Services::Accounts
