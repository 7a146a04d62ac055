/*
 * Ties the JSON names of the distribution settings to the struct fields that hold them. Each
 * Describe only registers the members of its own struct with the JsonMembers it is given. A C++
 * field can be renamed as long as its pointer here follows, but a changed string no longer matches
 * the files that already exist.
 */
#include "service/config/SdkConfig.h"

#include "engine/storage/JsonShape.h"

namespace DuveRed::Config {

using Zorvan::JsonMembers;

void SdkConfig::Describe(JsonMembers<SdkConfig>& json) {
    json.Member("usePDns", &SdkConfig::usePDns);
    json.Member("appParams", &SdkConfig::appParams);
    json.Member("tags", &SdkConfig::tags);
    json.Member("accountAgentConfigs", &SdkConfig::accountAgentConfigs);
    json.Member("adAgentConfigs", &SdkConfig::adAgentConfigs);
    json.Member("specialAgentConfigs", &SdkConfig::specialAgentConfigs);
    json.Member("ostraSdks", &SdkConfig::ostraSdks);
}

void SdkConfigBuild::Describe(JsonMembers<SdkConfigBuild>& json) {
    // Brings in the members that SdkConfig registers, so a field added there needs no second entry
    // here.
    json.Inherit<SdkConfig>();
    json.Member("targetSdkVersion", &SdkConfigBuild::targetSdkVersion);
    json.Member("minSdkVersion", &SdkConfigBuild::minSdkVersion);
    json.Member("isArm64", &SdkConfigBuild::isArm64);
    json.Member("initApplication", &SdkConfigBuild::initApplication);
}

void ProjectConfig::Describe(JsonMembers<ProjectConfig>& json) {
    json.Member("gameId", &ProjectConfig::gameId);
    json.Member("gameName", &ProjectConfig::gameName);
    json.Member("ageCADPA", &ProjectConfig::ageCADPA);
    json.Member("tags", &ProjectConfig::tags);
}

} // namespace DuveRed::Config
