/*
 * Ties the JSON keys of a distribution's settings to the fields of the structs that hold them.
 * DistroInfo is the root: its profiles, identity check options, app stores and additional rules
 * are records with a Describe of their own. The keys are the file format, so a field can be
 * renamed freely, but a changed key no longer matches existing content.
 */
#include "service/config/DistroInfo.h"

#include "engine/storage/JsonShape.h"

namespace DuveRed::Config {

using Zorvan::JsonMembers;

void ProfileField::Describe(JsonMembers<ProfileField>& json) {
    json.Member("editable", &ProfileField::Editable);
    json.Member("required", &ProfileField::Required);
    json.Member("channelAllowed", &ProfileField::ChannelAllowed);
}

void Profiles::Describe(JsonMembers<Profiles>& json) {
    // Phone, Email and Password are inherited from IPasswordAuthSdkConfigProfiles, which has no
    // Describe, so they are listed here with the fields that Profiles adds.
    json.Member("phone", &Profiles::Phone);
    json.Member("email", &Profiles::Email);
    json.Member("password", &Profiles::Password);
    json.Member("google", &Profiles::Google);
    json.Member("apple", &Profiles::Apple);
    // LogOut is the one line with a preset value: a new Profiles has it as Always editable, not
    // required and allowed for channels, while the other lines start out empty.
    json.Member("logout", &Profiles::LogOut);
}

void RealNameChannelConfig::Describe(JsonMembers<RealNameChannelConfig>& json) {
    json.Member("isEnabled", &RealNameChannelConfig::isEnabled);
    json.Member("isEnableCADPA", &RealNameChannelConfig::isEnableCADPA);
    json.Member("isAllowChangeRealName", &RealNameChannelConfig::isAllowChangeRealName);
    json.Member("isEnableNetConfig", &RealNameChannelConfig::isEnableNetConfig);
}

void SubDistroInfo::Describe(JsonMembers<SubDistroInfo>& json) {
    json.Member("id", &SubDistroInfo::Id);
    json.Member("name", &SubDistroInfo::Name);
}

void AdditionalRules::Describe(JsonMembers<AdditionalRules>& json) {
    json.Member("showCloudInfoButton", &AdditionalRules::ShowCloudInfoButton);
    json.Member("shouldRealNameAuth", &AdditionalRules::ShouldRealNameAuth);
    json.Member("shouldAntiAddictionAuth", &AdditionalRules::ShouldAntiAddictionAuth);
    json.Member("shouldLinkPhoneNumber", &AdditionalRules::ShouldLinkPhoneNumber);
    json.Member("shouldLimitRegiste", &AdditionalRules::ShouldLimitRegiste);
    json.Member("limitRegisteMsg", &AdditionalRules::LimitRegisteMsg);
    json.Member("allowUserProfileModified", &AdditionalRules::AllowUserProfileModified);
    // This is a plain switch, separate from the key of the same name in DistroInfo, which holds a
    // PrivacyPolicyKind. GameConfigParse::GetPrivacySwitch reads this one.
    json.Member("showPrivacyPolicy", &AdditionalRules::ShowPrivacyPolicy);
    json.Member("useComplexPasswordCheck", &AdditionalRules::UseComplexPasswordCheck);
}

void DistroInfo::Describe(JsonMembers<DistroInfo>& json) {
    json.Member("id", &DistroInfo::Id);
    json.Member("name", &DistroInfo::Name);
    json.Member("grantTypes", &DistroInfo::GrantTypes);
    json.Member("profiles", &DistroInfo::Profiles);
    // The key is shorter than the field name: realNameConfig fills RealNameChannelConfig.
    json.Member("realNameConfig", &DistroInfo::RealNameChannelConfig);
    // Despite the key's name, the value is a map from channel ids to records with an id and a
    // name, not a list of ids. IsBlendDistro depends on it.
    json.Member("subDistroIds", &DistroInfo::SubDistroInfos);
    json.Member("showPrivacyPolicy", &DistroInfo::ShowPrivacyPolicy);
    json.Member("additionalRules", &DistroInfo::AdditionalRules);
    json.Member("buildConfig", &DistroInfo::BuildConfig);
}

} // namespace DuveRed::Config
