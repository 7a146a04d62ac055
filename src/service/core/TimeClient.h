#pragma once

#include "service/core/ServiceClient.h"

namespace Quorlimend::ServerTime::V1 {

/// The server's reply with the current time.
struct UtcNowResponse {
    /// Milliseconds since the start of 1970 in UTC, as a decimal number.
    std::optional<std::string> Time;

    static void Describe(Zorvan::JsonMembers<UtcNowResponse>& json);
};

/// HTTP client that asks the server for the current time.
class TimeClient : public Services::Core::ServiceClient {
public:
    using ServiceClient::ServiceClient;

    Zorvan::Task<UtcNowResponse> UtcNowAsync(Zorvan::CancellationToken cancellation = {}) const;
};

} // namespace Quorlimend::ServerTime::V1
