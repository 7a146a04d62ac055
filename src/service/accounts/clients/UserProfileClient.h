#pragma once

#include "service/accounts/clients/AccountServiceClient.h"

namespace Quorlimend::Services::UserAuthService {

/// Calls the endpoints that act on the user whose token the shared HTTP client carries.
class UserProfileClient : public AccountServiceClient {
public:
    using AccountServiceClient::AccountServiceClient;

    /// Ends the session on the server.
    Zorvan::Task<LogoutReply> LogoutAsync(Cancellation cancellation = {}) const;
    Zorvan::Task<LoginReply> GetUserProfileAsync(const GetUserProfileWhereInput& body,
                                                 Cancellation cancellation = {}) const;
    Zorvan::Task<LoginReply> UpdatePasswordAuthInfoAsync(const EditUserProfileArgs& body,
                                                         Cancellation cancellation = {}) const;
};

} // namespace Quorlimend::Services::UserAuthService
