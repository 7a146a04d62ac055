#pragma once

#include <optional>
#include <string>

namespace Zorvan {
template<class R> class JsonMembers;
}

namespace DuveRed::Agent {

/// News about the player's role and server. An empty member brings no news.
struct UserInfoProperties {
    std::string RoleId{}, RoleName{}, ServerId{}, ServerName{}, RoleLevel{};
};

/// The player as the phone's side knows them. The hub sends this record along with role reports and the confirmation of
/// a login.
struct UserInfo {
    std::optional<std::string> UserId;           ///< The back end's id of the user, or the channel's.
    std::optional<std::string> ThirdPartyUserId; ///< The channel's own id of the user.
    std::optional<std::string> UserName;
    std::optional<std::string> ServerId, ServerName;
    std::optional<std::string> RoleId, RoleName, RoleLevel;
    std::optional<std::string> Extra; ///< Only the channel knows what this means.

    /// Takes over the members that are not empty.
    UserInfo& SetUserInfoProperties(const UserInfoProperties& properties);
    /// Returns JSON with all nine members; one that was never set is null.
    std::string ToString() const;

    static void Describe(Zorvan::JsonMembers<UserInfo>& json);
};

} // namespace DuveRed::Agent
