#pragma once

#include "service/core/ServiceClient.h"

namespace Quorlimend::MailService::V1 {

/// The client of the in-game mail service. It has no endpoints yet; MailRecords.h holds what they would exchange.
class MailClient : public Services::Core::ServiceClient {
public:
    using ServiceClient::ServiceClient;
};

} // namespace Quorlimend::MailService::V1
