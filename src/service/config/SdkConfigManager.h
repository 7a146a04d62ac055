#pragma once

#include <memory>
#include <string>

#include "service/config/GameConfig.h"

namespace DuveRed::Config {

/// Loads the configuration of the game and its distribution from an encrypted asset, which the tool write_config makes.
/// Main thread only.
class SdkConfigManager {
public:
    /// Returns the configuration, which is loaded on first use. If the file is damaged, logs an error and returns null.
    /// Throws std::invalid_argument if the file is missing.
    static std::shared_ptr<GameConfig> GetGameConfig();
    static void LoadGameConfig();

    static std::string GetGameConfigPath();
    static std::string GetSecretKey();
};

} // namespace DuveRed::Config
