#pragma once

#include "service/config/GrantType.h"
#include "service/config/SdkConfig.h"

namespace DuveRed::Config {

ZORVAN_NAMED_ENUM(PrivacyPolicyKind, ChinaMainland = 0, None);
ZORVAN_NAMED_ENUM(EditableKind, Never = 0, Always, Once);

/// One line of the account's profile page.
struct ProfileField {
    EditableKind Editable = EditableKind::Never;
    bool Required = false;
    /// The line is also shown to a player who logged in through a channel.
    bool ChannelAllowed = false;

    static void Describe(Zorvan::JsonMembers<ProfileField>& json);
};

/// The lines of the profile page that belong to a password account.
struct IPasswordAuthSdkConfigProfiles {
    std::optional<ProfileField> Phone, Email, Password;
};

/// The lines of the account's profile page.
struct Profiles : IPasswordAuthSdkConfigProfiles {
    std::optional<ProfileField> Google, Apple;
    std::optional<ProfileField> LogOut = ProfileField{EditableKind::Always, false, true};

    static void Describe(Zorvan::JsonMembers<Profiles>& json);
};

/// What a channel asks of the verification of names.
struct RealNameChannelConfig {
    bool isEnabled = false;
    bool isEnableCADPA = false;
    bool isAllowChangeRealName = false;
    bool isEnableNetConfig = false;

    static void Describe(Zorvan::JsonMembers<RealNameChannelConfig>& json);
};

/// One of the stores that share a single build.
struct SubDistroInfo {
    std::string Id, Name;

    static void Describe(Zorvan::JsonMembers<SubDistroInfo>& json);
};

/// Switches of the account screens that differ from one distribution to the next.
struct AdditionalRules {
    bool ShowCloudInfoButton = false;
    bool ShouldRealNameAuth = false;
    bool ShouldAntiAddictionAuth = false;
    bool ShouldLinkPhoneNumber = false;
    bool ShouldLimitRegiste = false;
    std::optional<std::string> LimitRegisteMsg;
    std::optional<std::map<std::string, bool>> AllowUserProfileModified;
    bool ShowPrivacyPolicy = false;
    bool UseComplexPasswordCheck = false;

    static void Describe(Zorvan::JsonMembers<AdditionalRules>& json);
};

/// The store or channel that a build is made for: how players log in there, and which native agents it brings.
struct DistroInfo {
    std::string Id, Name;
    std::optional<GrantTypeList> GrantTypes;
    std::optional<Config::Profiles> Profiles;
    std::optional<Config::RealNameChannelConfig> RealNameChannelConfig;
    /// The keys are the channel ids that the native side reports.
    std::optional<std::map<std::string, SubDistroInfo>> SubDistroInfos;
    PrivacyPolicyKind ShowPrivacyPolicy = PrivacyPolicyKind::None;
    std::optional<Config::AdditionalRules> AdditionalRules;
    SdkConfigBuild BuildConfig;

    /// Whether the build serves several stores and learns only at run time which one it came from.
    bool IsBlendDistro() const { return SubDistroInfos && !SubDistroInfos->empty(); }
    static void Describe(Zorvan::JsonMembers<DistroInfo>& json);
};

} // namespace DuveRed::Config
