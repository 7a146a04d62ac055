#include "service/accounts/clients/UserAuthClient.h"

#include "engine/net/Network.h"

namespace Quorlimend::Services::UserAuthService {

using Zorvan::Task;

Task<LoginReply> UserAuthClient::LoginAsync(const LoginArgs& body, Cancellation cancellation) const {
    return Send<LoginReply>("POST", "/UserAuth/Login", body, std::move(cancellation));
}

Task<LoginReply> UserAuthClient::RegisterByPhoneAsync(const RegisterByPhoneArgs& body,
                                                      Cancellation cancellation) const {
    return Send<LoginReply>("POST", "/UserAuth/RegisterByPhone", body, std::move(cancellation));
}

Task<> UserAuthClient::RegisterByEmailAsync(const RegisterByEmailArgs& body, Cancellation cancellation) const {
    return Send<void>("POST", "/UserAuth/RegisterByEmail", body, std::move(cancellation));
}

Task<> UserAuthClient::SendVerificationCodeAsync(const SendVerificationCodeArgs& body,
                                                 Cancellation cancellation) const {
    return Send<void>("POST", "/UserAuth/SendVerificationCode", body, std::move(cancellation));
}

Task<> UserAuthClient::ValidateVerificationCodeAsync(const VerifyCodeArgs& body, Cancellation cancellation) const {
    return Send<void>("POST", "/UserAuth/ValidateVerificationCode", body, std::move(cancellation));
}

Task<> UserAuthClient::ResetPasswordByEmailAsync(const ResetPasswordByEmailArgs& body,
                                                 Cancellation cancellation) const {
    return Send<void>("POST", "/UserAuth/ResetPasswordByEmail", body, std::move(cancellation));
}

Task<> UserAuthClient::ResetPasswordByPhoneAsync(const ResetPasswordByPhoneArgs& body,
                                                 Cancellation cancellation) const {
    return Send<void>("POST", "/UserAuth/ResetPasswordByPhone", body, std::move(cancellation));
}

void UserAuthClient::PrepareRequest(Zorvan::HttpRequest&) const {
    if (Zorvan::Network::IsReachable()) return;
    const Core::ErrorResponse offline{.Error = 10005, .Msg = "Network unavailable"};
    throw Core::ApiException("Bad Request", 400, std::nullopt, {}, offline, nullptr);
}

} // namespace Quorlimend::Services::UserAuthService
