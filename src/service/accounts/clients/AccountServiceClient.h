#pragma once

#include "service/accounts/clients/UserAuthReplies.h"
#include "service/accounts/clients/UserAuthRequests.h"
#include "service/core/ServiceClient.h"

namespace Quorlimend::Services::UserAuthService {

/// The base class of UserAuthClient and UserProfileClient. Writes 64-bit integers as text in JSON, and logs the status
/// of each response.
class AccountServiceClient : public Core::ServiceClient {
public:
    using Cancellation = Zorvan::CancellationToken;

    AccountServiceClient(std::string baseUrl, std::shared_ptr<Zorvan::HttpClient> httpClient);
};

} // namespace Quorlimend::Services::UserAuthService
