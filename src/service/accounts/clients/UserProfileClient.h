#pragma once

#include "service/accounts/clients/AccountServiceClient.h"

namespace Quorlimend::Services::UserAuthService {

/// HTTP client for operations on the account of the player who is logged in.
class UserProfileClient : public AccountServiceClient {
public:
    using AccountServiceClient::AccountServiceClient;

    /// Ends the player's login session on the server.
    Zorvan::Task<LogoutReply> LogoutAsync(Cancellation cancellation = {}) const;
    Zorvan::Task<LoginReply> GetUserProfileAsync(const GetUserProfileWhereInput& body,
                                                 Cancellation cancellation = {}) const;
    Zorvan::Task<LoginReply> UpdatePasswordAuthInfoAsync(const EditUserProfileArgs& body,
                                                         Cancellation cancellation = {}) const;
};

} // namespace Quorlimend::Services::UserAuthService
