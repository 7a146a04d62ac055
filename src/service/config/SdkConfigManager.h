#pragma once

#include <memory>
#include <string>

#include "service/config/GameConfig.h"

namespace DuveRed::Config {

/// Holds the configuration of game and distribution that came with the build, in an encrypted file that the tool
/// write_config makes. Main thread only.
class SdkConfigManager {
public:
    /// Loads the file on first use, and again for as long as that fails. Returns null, with an error in the log, when
    /// the file is damaged. Throws std::invalid_argument when it is missing.
    static std::shared_ptr<GameConfig> GetGameConfig();
    static void LoadGameConfig();

    static std::string GetGameConfigPath();
    static std::string GetSecretKey();
};

} // namespace DuveRed::Config
