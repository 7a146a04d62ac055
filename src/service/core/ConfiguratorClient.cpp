/*
 * Fetches the remote configuration with a POST request that passes no body.
 */
#include "service/core/ConfiguratorClient.h"

namespace Quorlimend::Configurator::V1 {

using Zorvan::CancellationToken;
using Zorvan::Task;

void ConfigurationInfo::Describe(Zorvan::JsonMembers<ConfigurationInfo>& json) {
    json.Member("gameVersion", &ConfigurationInfo::GameVersion);
    // This member arrives as text, so the caller must parse it separately to reach the settings
    // inside.
    json.Member("configurations", &ConfigurationInfo::Configurations);
}

Task<ConfigurationInfo> ConfiguratorClient::ConfigurationsAsync(CancellationToken cancellation) const {
    return Send<ConfigurationInfo>("POST", "/Configurator/Configurations", std::move(cancellation));
}

} // namespace Quorlimend::Configurator::V1
