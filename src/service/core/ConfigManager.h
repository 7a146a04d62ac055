#pragma once

#include <memory>
#include <string>

#include "service/config/GameConfig.h"

namespace Quorlimend::Services::Core {

/// Reads a game configuration from a plain JSON file among the game's assets.
class ConfigManager {
public:
    /// Returns the configuration from the asset `src`. If the asset is missing or invalid, logs an error and returns
    /// null.
    static std::shared_ptr<DuveRed::Config::GameConfig> From(const std::string& src);
};

} // namespace Quorlimend::Services::Core
