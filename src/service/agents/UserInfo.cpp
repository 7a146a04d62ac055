/*
 * Merges new role and server texts into a login record and writes the record as JSON. Describe
 * maps each JSON key to its member, and ToString gets its keys from there.
 */
#include "service/agents/UserInfo.h"

#include "engine/storage/JsonShape.h"

namespace DuveRed::Agent {

UserInfo& UserInfo::SetUserInfoProperties(const UserInfoProperties& properties) {
    // An empty text means "not given". An update with only RoleLevel "12" keeps the earlier role
    // and server, and no member can be emptied this way.
    if (!properties.RoleId.empty()) RoleId = properties.RoleId;
    if (!properties.RoleName.empty()) RoleName = properties.RoleName;
    if (!properties.ServerId.empty()) ServerId = properties.ServerId;
    if (!properties.ServerName.empty()) ServerName = properties.ServerName;
    if (!properties.RoleLevel.empty()) RoleLevel = properties.RoleLevel;
    return *this;
}

std::string UserInfo::ToString() const { return Zorvan::ToJson(*this, {.writesNull = true}); }

void UserInfo::Describe(Zorvan::JsonMembers<UserInfo>& json) {
    json.Member("UserId", &UserInfo::UserId)
        .Member("ThirdPartyUserId", &UserInfo::ThirdPartyUserId)
        .Member("UserName", &UserInfo::UserName)
        .Member("ServerId", &UserInfo::ServerId)
        .Member("ServerName", &UserInfo::ServerName)
        .Member("RoleId", &UserInfo::RoleId)
        .Member("RoleName", &UserInfo::RoleName)
        .Member("RoleLevel", &UserInfo::RoleLevel)
        .Member("Extra", &UserInfo::Extra);
}

} // namespace DuveRed::Agent
