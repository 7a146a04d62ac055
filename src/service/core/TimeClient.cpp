/*
 * Supplies the JSON mapping of the time reply and the request for it; sending, status checks and
 * parsing come from ServiceClient.
 */
#include "service/core/TimeClient.h"

namespace Quorlimend::ServerTime::V1 {

using Zorvan::CancellationToken;
using Zorvan::Task;

void UtcNowResponse::Describe(Zorvan::JsonMembers<UtcNowResponse>& json) { json.Member("time", &UtcNowResponse::Time); }

Task<UtcNowResponse> TimeClient::UtcNowAsync(CancellationToken cancellation) const {
    return Send<UtcNowResponse>("GET", "/Time/UtcNow", std::move(cancellation));
}

} // namespace Quorlimend::ServerTime::V1
