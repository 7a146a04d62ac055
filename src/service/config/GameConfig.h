#pragma once

#include "service/config/DistroInfo.h"

namespace DuveRed::Config {

/// The game's id and version, and the distribution that this build was made for. SdkConfigManager loads it from a file
/// that comes with the game.
struct GameConfig {
    std::string Id, Name;
    /// The version that the game reports to the server. If empty, the game reports the version of the application.
    std::string Version;
    DistroInfo Distro;

    /// Returns the kind of login that a grant type stands for. Returns Unknown for null and for kinds that the game
    /// doesn't support.
    static UniversalSdkType GetSdkTypeFromGrantType(const IGrantType* grantType);
    /// Returns the kind of login that the distribution's first grant type stands for, or Unknown if there is no grant
    /// type.
    UniversalSdkType GetDefaultGrantTypeKey() const;
    /// Returns the kind of login for each grant type, or std::nullopt if the distribution has no list of grant types.
    std::optional<std::vector<UniversalSdkType>> GetAllGrantTypeKey() const;

    static void Describe(Zorvan::JsonMembers<GameConfig>& json);
};

/// A game with all its distributions. Nothing uses this struct.
struct GameConfigsFromRemote {
    std::string Id, Name, Version;
    std::vector<DistroInfo> Distros;

    static void Describe(Zorvan::JsonMembers<GameConfigsFromRemote>& json);
};

} // namespace DuveRed::Config
