#pragma once

#include "service/accounts/clients/AccountServiceClient.h"

namespace Quorlimend::Services::UserAuthService {

/// HTTP client for players who are not logged in yet: login, registration, verification codes and forgotten passwords.
class UserAuthClient : public AccountServiceClient {
public:
    using AccountServiceClient::AccountServiceClient;

    Zorvan::Task<LoginReply> LoginAsync(const LoginArgs& body, Cancellation cancellation = {}) const;
    Zorvan::Task<LoginReply> RegisterByPhoneAsync(const RegisterByPhoneArgs& body,
                                                  Cancellation cancellation = {}) const;
    /// Registers an account. The server sends an email, and the account exists once the player opens the link in this
    /// email.
    Zorvan::Task<> RegisterByEmailAsync(const RegisterByEmailArgs& body, Cancellation cancellation = {}) const;
    Zorvan::Task<> SendVerificationCodeAsync(const SendVerificationCodeArgs& body,
                                             Cancellation cancellation = {}) const;
    Zorvan::Task<> ValidateVerificationCodeAsync(const VerifyCodeArgs& body, Cancellation cancellation = {}) const;
    /// Requests a new password. The server sends an email, and the password changes once the player opens the link in
    /// this email.
    Zorvan::Task<> ResetPasswordByEmailAsync(const ResetPasswordByEmailArgs& body,
                                             Cancellation cancellation = {}) const;
    Zorvan::Task<> ResetPasswordByPhoneAsync(const ResetPasswordByPhoneArgs& body,
                                             Cancellation cancellation = {}) const;

protected:
    /// Throws an ApiException with the error 10005 if there is no network.
    void PrepareRequest(Zorvan::HttpRequest& request) const override;
};

} // namespace Quorlimend::Services::UserAuthService
