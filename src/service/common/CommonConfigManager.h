#pragma once

#include <memory>
#include <string>

#include "service/common/CommonConfig.h"

namespace OstraCommon::Config {

/// Reads the shared configuration that came with the game: a JSON text, encrypted so that it cannot be read at a
/// glance.
class CommonConfigManager {
public:
    static std::string GetChannelNamePath();
    static std::string GetSecretKey();

    /// Reads the file on first use. Returns null if the game came without one.
    static std::shared_ptr<Quorlimend::Common::CommonConfig> GetCommonConfig();
    /// Reads it again. A damaged file, or one with another key, throws a std::runtime_error and changes nothing.
    static void LoadCommonConfig();
};

} // namespace OstraCommon::Config
