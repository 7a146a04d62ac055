#pragma once

#include <string>

namespace OstraCommon::Util {

/// Sets up what the service modules share: log, JSON, storage, packaged resources and the configuration.
class CommonAgent {
public:
    /// Sets up the log, JSON, storage, packaged resources and configuration of the service modules. Does nothing if an
    /// earlier call has succeeded. If channelName is not empty, it replaces the channel name from the configuration
    /// file.
    static void Init(const std::string& channelName);
};

} // namespace OstraCommon::Util
