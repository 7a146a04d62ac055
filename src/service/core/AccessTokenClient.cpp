/*
 * Sends the two token requests through the inherited Send, which gets the HTTP verb, the path and
 * the cancellation token. Neither passes a body.
 */
#include "service/core/AccessTokenClient.h"

namespace Quorlimend::Questionnaire::V1 {

using Zorvan::CancellationToken;
using Zorvan::Task;

Task<> AccessTokenClient::RefreshAsync(CancellationToken cancellation) const {
    return Send<void>("PUT", "/AccessToken/Refresh", std::move(cancellation));
}

Task<std::string> AccessTokenClient::GetAsync(CancellationToken cancellation) const {
    return Send<std::string>("GET", "/AccessToken/Get", std::move(cancellation));
}

} // namespace Quorlimend::Questionnaire::V1
