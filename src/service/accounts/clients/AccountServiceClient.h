#pragma once

#include "service/accounts/clients/UserAuthReplies.h"
#include "service/accounts/clients/UserAuthRequests.h"
#include "service/core/ServiceClient.h"

namespace Quorlimend::Services::UserAuthService {

/// The base of the two account clients. They write 64-bit integers as texts and log the status of every answer.
class AccountServiceClient : public Core::ServiceClient {
public:
    using Cancellation = Zorvan::CancellationToken;

    AccountServiceClient(std::string baseUrl, std::shared_ptr<Zorvan::HttpClient> httpClient);
};

} // namespace Quorlimend::Services::UserAuthService
