#pragma once

#include "service/config/GrantType.h"
#include "service/config/SdkConfig.h"

namespace DuveRed::Config {

ZORVAN_NAMED_ENUM(PrivacyPolicyKind, ChinaMainland = 0, None);
ZORVAN_NAMED_ENUM(EditableKind, Never = 0, Always, Once);

/// The settings for one line of the account's profile page, such as the line with the phone number.
struct ProfileField {
    EditableKind Editable = EditableKind::Never;
    /// Only read for Profiles::Phone. If true, players who log in by e-mail are asked to add a phone number.
    bool Required = false;
    /// If true, this line of the profile page is also shown to players who logged in through an app store.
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

/// An app store's options for the identity check. Content may set them, but nothing uses them.
struct RealNameChannelConfig {
    bool isEnabled = false;
    bool isEnableCADPA = false;
    bool isAllowChangeRealName = false;
    bool isEnableNetConfig = false;

    static void Describe(Zorvan::JsonMembers<RealNameChannelConfig>& json);
};

/// One of the app stores that share a single build.
struct SubDistroInfo {
    std::string Id, Name;

    static void Describe(Zorvan::JsonMembers<SubDistroInfo>& json);
};

/// Options of the account screens. Each distribution can set its own.
struct AdditionalRules {
    bool ShowCloudInfoButton = false;
    bool ShouldRealNameAuth = false;                                     ///< Content may set it, but nothing uses it.
    bool ShouldAntiAddictionAuth = false;                                ///< Content may set it, but nothing uses it.
    bool ShouldLinkPhoneNumber = false;                                  ///< Content may set it, but nothing uses it.
    bool ShouldLimitRegiste = false;                                     ///< Content may set it, but nothing uses it.
    std::optional<std::string> LimitRegisteMsg;                          ///< Content may set it, but nothing uses it.
    std::optional<std::map<std::string, bool>> AllowUserProfileModified; ///< Content may set it, but nothing uses it.
    bool ShowPrivacyPolicy = false;
    bool UseComplexPasswordCheck = false;

    static void Describe(Zorvan::JsonMembers<AdditionalRules>& json);
};

/// The app store or channel that a build is made for. Says how players log in and which native agents the build has.
struct DistroInfo {
    std::string Id, Name;
    std::optional<GrantTypeList> GrantTypes;
    std::optional<Config::Profiles> Profiles;
    std::optional<Config::RealNameChannelConfig> RealNameChannelConfig;
    /// Maps channel ids, as the phone reports them, to the app stores that share this build. Empty if the build serves
    /// a single app store.
    std::optional<std::map<std::string, SubDistroInfo>> SubDistroInfos;
    /// Unless this is None, the account forms ask for consent to the privacy policy.
    PrivacyPolicyKind ShowPrivacyPolicy = PrivacyPolicyKind::None;
    std::optional<Config::AdditionalRules> AdditionalRules;
    SdkConfigBuild BuildConfig;

    /// Whether several app stores share this build. If so, the game finds out at run time from which store it was
    /// installed.
    bool IsBlendDistro() const { return SubDistroInfos && !SubDistroInfos->empty(); }
    static void Describe(Zorvan::JsonMembers<DistroInfo>& json);
};

} // namespace DuveRed::Config
