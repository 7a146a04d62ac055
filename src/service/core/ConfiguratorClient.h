#pragma once

#include "service/core/ServiceClient.h"

namespace Quorlimend::Configurator::V1 {

/// The remote configuration of one version of the game.
struct ConfigurationInfo {
    std::optional<std::string> GameVersion;
    /// A whole JSON document, carried as one text.
    std::optional<std::string> Configurations;

    static void Describe(Zorvan::JsonMembers<ConfigurationInfo>& json);
};

/// Fetches the configuration that the server keeps for the game. The service headers tell it which game is asking.
class ConfiguratorClient : public Services::Core::ServiceClient {
public:
    using ServiceClient::ServiceClient;

    Zorvan::Task<ConfigurationInfo> ConfigurationsAsync(Zorvan::CancellationToken cancellation = {}) const;
};

} // namespace Quorlimend::Configurator::V1
