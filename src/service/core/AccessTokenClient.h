#pragma once

#include "service/core/ServiceClient.h"

namespace Quorlimend::Questionnaire::V1 {

/// HTTP client for the access token of the questionnaire service. The game never uses this class.
class AccessTokenClient : public Services::Core::ServiceClient {
public:
    using ServiceClient::ServiceClient;

    Zorvan::Task<> RefreshAsync(Zorvan::CancellationToken cancellation = {}) const;
    Zorvan::Task<std::string> GetAsync(Zorvan::CancellationToken cancellation = {}) const;
};

} // namespace Quorlimend::Questionnaire::V1
