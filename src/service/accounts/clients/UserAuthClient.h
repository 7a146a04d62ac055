#pragma once

#include "service/accounts/clients/AccountServiceClient.h"

namespace Quorlimend::Services::UserAuthService {

/// Calls the endpoints that need no session: login, registration, codes and the reset of a password.
class UserAuthClient : public AccountServiceClient {
public:
    using AccountServiceClient::AccountServiceClient;

    Zorvan::Task<LoginReply> LoginAsync(const LoginArgs& body, Cancellation cancellation = {}) const;
    Zorvan::Task<LoginReply> RegisterByPhoneAsync(const RegisterByPhoneArgs& body,
                                                  Cancellation cancellation = {}) const;
    /// The account exists only once the link in the mail was opened.
    Zorvan::Task<> RegisterByEmailAsync(const RegisterByEmailArgs& body, Cancellation cancellation = {}) const;
    Zorvan::Task<> SendVerificationCodeAsync(const SendVerificationCodeArgs& body,
                                             Cancellation cancellation = {}) const;
    Zorvan::Task<> ValidateVerificationCodeAsync(const VerifyCodeArgs& body, Cancellation cancellation = {}) const;
    /// The new password holds only once the link in the mail was opened.
    Zorvan::Task<> ResetPasswordByEmailAsync(const ResetPasswordByEmailArgs& body,
                                             Cancellation cancellation = {}) const;
    Zorvan::Task<> ResetPasswordByPhoneAsync(const ResetPasswordByPhoneArgs& body,
                                             Cancellation cancellation = {}) const;

protected:
    /// Without a network, fails the request as though the server had refused it with error 10005.
    void PrepareRequest(Zorvan::HttpRequest& request) const override;
};

} // namespace Quorlimend::Services::UserAuthService
