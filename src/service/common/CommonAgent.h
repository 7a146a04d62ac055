#pragma once

#include <string>

namespace OstraCommon::Util {

/// Sets up what the service modules share: log, JSON, storage, packaged resources and the configuration.
class CommonAgent {
public:
    /// Does its work once. A channel name that is not empty replaces that of the configuration. What goes wrong throws,
    /// and the next call tries everything again.
    static void Init(const std::string& channelName);
};

} // namespace OstraCommon::Util
