#include "service/config/AgentConfig.h"

#include "engine/storage/JsonShape.h"

namespace DuveRed::Config {

using Zorvan::JsonMembers;

namespace {

// Record must have an ostraAgent field of type Kind. The other fields keep their defaults, so
// universalType stays Unknown and sdkParams is an empty map, not an empty optional.
template<class Record, class Kind> std::shared_ptr<Record> MakeEmptyConfig(Kind emptyAgent) {
    auto config = std::make_shared<Record>();
    config->ostraAgent = emptyAgent;
    // Fills the optional with AndroidAgentType::None and an empty version, so the info is present
    // but names no Java class.
    config->androidAgentInfo.emplace();
    return config;
}

} // namespace

void AndroidAgentInfo::Describe(JsonMembers<AndroidAgentInfo>& json) {
    json.Member("androidAgent", &AndroidAgentInfo::androidAgent).Member("version", &AndroidAgentInfo::version);
}

void AdConfig::Describe(JsonMembers<AdConfig>& json) {
    json.Member("adType", &AdConfig::adType, Zorvan::JsonByName);
    json.Member("adName", &AdConfig::adName).Member("adId", &AdConfig::adId).Member("sceneId", &AdConfig::sceneId);
}

void AgentConfig::Describe(JsonMembers<AgentConfig>& json) {
    json.Member("universalType", &AgentConfig::universalType);
    json.Member("androidAgentInfo", &AgentConfig::androidAgentInfo);
    json.Member("sdkParams", &AgentConfig::sdkParams);
}

std::shared_ptr<AccountAgentConfig> AccountAgentConfig::Empty() {
    return MakeEmptyConfig<AccountAgentConfig>(OstraAccountAgent::EmptyAccountAgent);
}

void AccountAgentConfig::Describe(JsonMembers<AccountAgentConfig>& json) {
    // ostraAgent is described here and not in AgentConfig because its enumeration differs in each
    // derived struct.
    json.Inherit<AgentConfig>().Member("ostraAgent", &AccountAgentConfig::ostraAgent);
}

std::shared_ptr<AdAgentConfig> AdAgentConfig::Empty() {
    return MakeEmptyConfig<AdAgentConfig>(OstraAdAgent::EmptyAdAgent);
}

void AdAgentConfig::Describe(JsonMembers<AdAgentConfig>& json) {
    json.Inherit<AgentConfig>().Member("ostraAgent", &AdAgentConfig::ostraAgent).Member("ads", &AdAgentConfig::ads);
}

std::shared_ptr<SpecialAgentConfig> SpecialAgentConfig::Empty() {
    return MakeEmptyConfig<SpecialAgentConfig>(OstraSpecialAgent::EmptySpecialAgent);
}

void SpecialAgentConfig::Describe(JsonMembers<SpecialAgentConfig>& json) {
    json.Inherit<AgentConfig>().Member("ostraAgent", &SpecialAgentConfig::ostraAgent);
}

} // namespace DuveRed::Config
