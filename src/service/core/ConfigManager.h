#pragma once

#include <memory>
#include <string>

#include "service/config/GameConfig.h"

namespace Quorlimend::Services::Core {

/// Reads a game configuration that lies among the game's content as plain JSON.
class ConfigManager {
public:
    /// Returns null, with an error in the log, when the file is missing or does not fit.
    static std::shared_ptr<DuveRed::Config::GameConfig> From(const std::string& src);
};

} // namespace Quorlimend::Services::Core
