#pragma once

#include "service/core/ServiceClient.h"

namespace Quorlimend::Configurator::V1 {

/// The remote configuration of one version of the game.
struct ConfigurationInfo {
    std::optional<std::string> GameVersion;
    /// A JSON document, as text.
    std::optional<std::string> Configurations;

    static void Describe(Zorvan::JsonMembers<ConfigurationInfo>& json);
};

/// HTTP client that fetches the remote configuration of the game.
class ConfiguratorClient : public Services::Core::ServiceClient {
public:
    using ServiceClient::ServiceClient;

    Zorvan::Task<ConfigurationInfo> ConfigurationsAsync(Zorvan::CancellationToken cancellation = {}) const;
};

} // namespace Quorlimend::Configurator::V1
