#pragma once

#include <optional>
#include <string>

namespace Zorvan {
template<class R> class JsonMembers;
}

namespace DuveRed::Agent {

/// New values for the role and the server in a UserInfo. Empty members change nothing.
struct UserInfoProperties {
    std::string RoleId{}, RoleName{}, ServerId{}, ServerName{}, RoleLevel{};
};

/// The player's data for app stores. An AndroidAccountAgent sends this record when a login is confirmed. Functions such
/// as AgentHub::callRoleLevelUp also send it, but the game never calls them.
struct UserInfo {
    /// The user's id at the app store. If the player didn't log in through an app store, the user's id on our server.
    std::optional<std::string> UserId;
    /// The user's id at an aggregator (see AggregatorAccountAgent). The account screens show this id.
    std::optional<std::string> ThirdPartyUserId;
    std::optional<std::string> UserName;
    std::optional<std::string> ServerId, ServerName;
    std::optional<std::string> RoleId, RoleName, RoleLevel;
    /// Details of the login, which some app stores need again when the login is confirmed.
    std::optional<std::string> Extra;

    /// Copies each text of `properties` that is not empty into this record.
    UserInfo& SetUserInfoProperties(const UserInfoProperties& properties);
    /// Returns JSON with all nine members. A member without a value is written as null.
    std::string ToString() const;

    static void Describe(Zorvan::JsonMembers<UserInfo>& json);
};

} // namespace DuveRed::Agent
