#pragma once

#include <string>

#include "engine/content/Assets.h"

namespace Quorlimend::Privacy {

/// Names a game and its distribution for a platform's privacy service. This game ships none.
class PrivacyConfig final : public Zorvan::Asset {
    ZORVAN_CLASS(PrivacyConfig, Zorvan::Asset)
public:
    static constexpr const char* CONFIG_PATH = "PrivacyConfig";

    std::string PrivacyDistroId, PrivacyGateWay, GameId;

    /// Returns null when the game has none.
    static PrivacyConfig* GetConfig();
};

} // namespace Quorlimend::Privacy
