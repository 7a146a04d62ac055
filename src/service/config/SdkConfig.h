#pragma once

#include "service/config/AgentConfig.h"
#include "service/config/OstraSdkConfig.h"

namespace DuveRed::Config {

/// The native modules of a phone build, and the agents through which the game uses them.
struct SdkConfig {
    /// If true, host names are resolved over HTTP instead of by the system.
    bool usePDns = false;
    std::map<std::string, std::string> appParams; ///< Content may set it, but nothing uses it.
    std::vector<std::string> tags;                ///< Content may set it, but nothing uses it.
    // The three lists below may contain null entries.
    std::vector<std::shared_ptr<AccountAgentConfig>> accountAgentConfigs;
    std::vector<std::shared_ptr<AdAgentConfig>> adAgentConfigs;
    std::vector<std::shared_ptr<SpecialAgentConfig>> specialAgentConfigs;
    std::vector<OstraSdkInfo> ostraSdks; ///< Content may set it, but nothing uses it.

    static void Describe(Zorvan::JsonMembers<SdkConfig>& json);
};

/// An SdkConfig with further options for the packaging of a phone app. Content may set these options, but nothing uses
/// them.
struct SdkConfigBuild : SdkConfig {
    int targetSdkVersion = 29;
    int minSdkVersion = 21;
    bool isArm64 = true;
    bool initApplication = true;

    static void Describe(Zorvan::JsonMembers<SdkConfigBuild>& json);
};

/// Identifies the game to the identity check. Nothing uses this struct.
struct ProjectConfig {
    std::string gameId;
    std::string gameName;
    /// The game's age rating, in years.
    int ageCADPA = 0;
    std::vector<std::string> tags;

    static void Describe(Zorvan::JsonMembers<ProjectConfig>& json);
};

} // namespace DuveRed::Config
