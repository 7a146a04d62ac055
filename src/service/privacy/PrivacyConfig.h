#pragma once

#include <string>

#include "engine/content/Assets.h"

namespace Quorlimend::Privacy {

/// An asset that identifies the game to the privacy service of a phone. The game has no such asset and never uses this
/// class.
class PrivacyConfig final : public Zorvan::Asset {
    ZORVAN_CLASS(PrivacyConfig, Zorvan::Asset)
public:
    static constexpr const char* CONFIG_PATH = "PrivacyConfig";

    std::string PrivacyDistroId, PrivacyGateWay, GameId; ///< Content may set them, but nothing uses them.

    /// Loads the asset. Returns null if the game has no such asset.
    static PrivacyConfig* GetConfig();
};

} // namespace Quorlimend::Privacy
