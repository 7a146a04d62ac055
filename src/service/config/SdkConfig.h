#pragma once

#include "service/config/AgentConfig.h"
#include "service/config/OstraSdkConfig.h"

namespace DuveRed::Config {

/// The native side of a build: its modules, and the agents through which the game talks to them.
struct SdkConfig {
    /// Host names are resolved over HTTP instead of by the system.
    bool usePDns = false;
    std::map<std::string, std::string> appParams;
    std::vector<std::string> tags;
    // An entry of these three lists is null where the document says so.
    std::vector<std::shared_ptr<AccountAgentConfig>> accountAgentConfigs;
    std::vector<std::shared_ptr<AdAgentConfig>> adAgentConfigs;
    std::vector<std::shared_ptr<SpecialAgentConfig>> specialAgentConfigs;
    std::vector<OstraSdkInfo> ostraSdks;

    static void Describe(Zorvan::JsonMembers<SdkConfig>& json);
};

/// Adds what the packaging for a phone has to know.
struct SdkConfigBuild : SdkConfig {
    int targetSdkVersion = 29;
    int minSdkVersion = 21;
    bool isArm64 = true;
    bool initApplication = true;

    static void Describe(Zorvan::JsonMembers<SdkConfigBuild>& json);
};

/// Identifies the game to the verification of names.
struct ProjectConfig {
    std::string gameId;
    std::string gameName;
    /// The game's age rating, in years.
    int ageCADPA = 0;
    std::vector<std::string> tags;

    static void Describe(Zorvan::JsonMembers<ProjectConfig>& json);
};

} // namespace DuveRed::Config
