/*
 * Applies the JSON and logging settings that the account clients share.
 */
#include "service/accounts/clients/AccountServiceClient.h"

#include "engine/core/Log.h"

namespace Quorlimend::Services::UserAuthService {

AccountServiceClient::AccountServiceClient(std::string baseUrl, std::shared_ptr<Zorvan::HttpClient> httpClient)
    : ServiceClient(std::move(baseUrl), std::move(httpClient)) {
    // A reader that stores JSON numbers as doubles would round large ids: 9007199254740993 would
    // become 9007199254740992.
    JsonSerializerSettings.writesLongAsText = true;
    ProcessResponse = [](const Zorvan::HttpResponse& response) {
        Zorvan::Log::Info("[UserAuthClient] received response: ", response.GetStatusName());
    };
}

} // namespace Quorlimend::Services::UserAuthService
