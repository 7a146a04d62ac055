#pragma once

#include "service/accounts/clients/MailClient.h"

namespace Quorlimend::Services::Accounts {

/// Holds the HTTP client of the in-game mail service.
struct Mail {
    MailService::V1::MailClient Client;

    explicit Mail(const std::shared_ptr<Zorvan::HttpClient>& httpClient)
        : Client(httpClient->GetBaseAddress(), httpClient) {}
};

} // namespace Quorlimend::Services::Accounts
