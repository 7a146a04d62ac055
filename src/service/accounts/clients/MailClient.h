#pragma once

#include "service/core/ServiceClient.h"

namespace Quorlimend::MailService::V1 {

/// HTTP client for the in-game mail service. Has no operations yet, but MailRecords.h has the records for them.
class MailClient : public Services::Core::ServiceClient {
public:
    using ServiceClient::ServiceClient;
};

} // namespace Quorlimend::MailService::V1
