#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/NamedEnum.h"

namespace Zorvan {
template<class R> class JsonMembers;
}

namespace DuveRed::Config {

/// The native modules that a build for a phone can contain.
ZORVAN_NAMED_ENUM(OstraSdkType, None = 0, Bugly, TradPlusGooglePlay, Module3, GooglePlayGames, IOSAccount,
                  TradPlusAndroid, TradPlusIOS, Module8, KTPlay, ToBidAndroidCN, ToBidAndroidGlobal, ToBidiOS, Module13,
                  SteamAccount, Module15, NewPrivacy, Module17, PDNS, AndroidOAID, RealName, ToBidiOSGlobal, UMP);

/// One native module of a build, with its version.
struct OstraSdkInfo {
    OstraSdkType sdkType = OstraSdkType::None;
    std::string version{};

    OstraSdkInfo Clone() const { return *this; }
    bool operator==(const OstraSdkInfo&) const = default;
    static void Describe(Zorvan::JsonMembers<OstraSdkInfo>& json);
};

/// What the phone build needs to know about a native module. The game never uses this class.
struct OstraSdkConfig {
    using Cache = std::map<OstraSdkType, std::shared_ptr<OstraSdkConfig>>;
    static inline Cache SdkConfigsBuildCache;

    OstraSdkType sdkType = OstraSdkType::None;
    std::vector<std::string> dependencies;

    /// Returns the record of a native module, or null if there is none. The first call reads all records from their
    /// file.
    static std::shared_ptr<OstraSdkConfig> GetConfig(OstraSdkType type);
    /// Reads the file with the records of the native modules, and writes it again without unknown modules. The game
    /// never calls this.
    static void CacheConfigBeforeBuild();
    static void Describe(Zorvan::JsonMembers<OstraSdkConfig>& json);
};

} // namespace DuveRed::Config
