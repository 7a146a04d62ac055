#pragma once

#include "service/core/ServiceClient.h"

namespace Quorlimend::Questionnaire::V1 {

/// Gets and refreshes the access token of the questionnaire service. A player's own token comes from the login instead.
class AccessTokenClient : public Services::Core::ServiceClient {
public:
    using ServiceClient::ServiceClient;

    Zorvan::Task<> RefreshAsync(Zorvan::CancellationToken cancellation = {}) const;
    Zorvan::Task<std::string> GetAsync(Zorvan::CancellationToken cancellation = {}) const;
};

} // namespace Quorlimend::Questionnaire::V1
