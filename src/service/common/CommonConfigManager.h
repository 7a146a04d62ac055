#pragma once

#include <memory>
#include <string>

#include "service/common/CommonConfig.h"

namespace OstraCommon::Config {

/// Reads the CommonConfig from a file that comes with the game. The file is encrypted JSON, and its key is in the
/// service settings.
class CommonConfigManager {
public:
    static std::string GetChannelNamePath();
    static std::string GetSecretKey();

    /// Returns the CommonConfig from its file, which is read at the first call. Returns null if the file does not
    /// exist.
    static std::shared_ptr<Quorlimend::Common::CommonConfig> GetCommonConfig();
    /// Reads the CommonConfig again from its file. If the file is damaged or was encrypted with another key, throws a
    /// std::runtime_error and keeps the old configuration.
    static void LoadCommonConfig();
};

} // namespace OstraCommon::Config
