#pragma once

#include <memory>

#include "service/accounts/clients/UserAuthClient.h"
#include "service/accounts/clients/UserProfileClient.h"
#include "service/core/QuorlimendServiceCore.h"

namespace Quorlimend::Services::Accounts {

/// The two account clients. They send through the core's HTTP client, and so carry its headers and its token.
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
