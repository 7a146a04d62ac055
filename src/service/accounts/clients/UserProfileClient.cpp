#include "service/accounts/clients/UserProfileClient.h"

namespace Quorlimend::Services::UserAuthService {

using Zorvan::Task;

Task<LogoutReply> UserProfileClient::LogoutAsync(Cancellation cancellation) const {
    return Send<LogoutReply>("POST", "/UserProfile/Logout", std::move(cancellation));
}

Task<LoginReply> UserProfileClient::GetUserProfileAsync(const GetUserProfileWhereInput& body,
                                                        Cancellation cancellation) const {
    return Send<LoginReply>("POST", "/UserProfile/GetUserProfile", body, std::move(cancellation));
}

Task<LoginReply> UserProfileClient::UpdatePasswordAuthInfoAsync(const EditUserProfileArgs& body,
                                                                Cancellation cancellation) const {
    return Send<LoginReply>("POST", "/UserProfile/UpdatePasswordAuthInfo", body, std::move(cancellation));
}

} // namespace Quorlimend::Services::UserAuthService
