#pragma once

#include "service/config/DistroInfo.h"

namespace DuveRed::Config {

/// Tells the service layer which game it serves and for which distribution this build was made. SdkConfigManager loads
/// the one that came with the game.
struct GameConfig {
    std::string Id, Name;
    /// While it is empty, the application's own version is reported.
    std::string Version;
    DistroInfo Distro;

    /// Returns Unknown for null, and for a grant that no login can serve.
    static UniversalSdkType GetSdkTypeFromGrantType(const IGrantType* grantType);
    /// Returns the kind of the first grant type, or Unknown when there is none.
    UniversalSdkType GetDefaultGrantTypeKey() const;
    /// Returns nothing when the distribution has no list of grant types.
    std::optional<std::vector<UniversalSdkType>> GetAllGrantTypeKey() const;

    static void Describe(Zorvan::JsonMembers<GameConfig>& json);
};

/// A game with all its distributions.
struct GameConfigsFromRemote {
    std::string Id, Name, Version;
    std::vector<DistroInfo> Distros;

    static void Describe(Zorvan::JsonMembers<GameConfigsFromRemote>& json);
};

} // namespace DuveRed::Config
