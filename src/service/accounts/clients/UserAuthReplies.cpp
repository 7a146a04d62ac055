#include "service/accounts/clients/UserAuthReplies.h"

#include "engine/storage/JsonShape.h"

namespace Quorlimend::Services::UserAuthService {

using Zorvan::JsonByName;
using Zorvan::JsonMembers;
using Zorvan::JsonNotNull;

void SessionInfoLite::Describe(JsonMembers<SessionInfoLite>& json) {
    json.Member("uid", &SessionInfoLite::Uid)
        .Member("token", &SessionInfoLite::Token)
        .Member("expire", &SessionInfoLite::Expire);
}

void AppleGameCenterProfile::Describe(JsonMembers<AppleGameCenterProfile>& json) {
    json.Member("playerId", &AppleGameCenterProfile::PlayerId, JsonNotNull)
        .Member("teamPlayId", &AppleGameCenterProfile::TeamPlayerId, JsonNotNull);
}

void GooglePlayProfile::Describe(JsonMembers<GooglePlayProfile>& json) {
    json.Member("openId", &GooglePlayProfile::OpenId);
}

void AppleProfile::Describe(JsonMembers<AppleProfile>& json) { json.Member("sub", &AppleProfile::Sub); }

void PartnerChannelProfile::Describe(JsonMembers<PartnerChannelProfile>& json) {
    json.Member("openId", &PartnerChannelProfile::OpenId).Member("username", &PartnerChannelProfile::Username);
}

void AggregatorProfile::Describe(JsonMembers<AggregatorProfile>& json) {
    json.Member("aggregatorUid", &AggregatorProfile::AggregatorUid);
}

void UserProfile::Describe(JsonMembers<UserProfile>& json) {
    json.Member("appleGameCenter", &UserProfile::AppleGameCenter)
        .Member("id", &UserProfile::Id)
        .Member("createdAt", &UserProfile::CreatedAt)
        .Member("accountName", &UserProfile::AccountName)
        .Member("email", &UserProfile::Email)
        .Member("phone", &UserProfile::Phone)
        .Member("isEmailValidated", &UserProfile::IsEmailValidated)
        .Member("googlePlay", &UserProfile::GooglePlay)
        .Member("apple", &UserProfile::Apple)
        .Member("partnerChannel", &UserProfile::PartnerChannel)
        .Member("aggregator", &UserProfile::Aggregator);
}

void NativeUserInfo::Describe(JsonMembers<NativeUserInfo>& json) {
    json.Member("type", &NativeUserInfo::Type, JsonByName)
        .Member("id", &NativeUserInfo::Id)
        .Member("name", &NativeUserInfo::Name)
        .Member("extra", &NativeUserInfo::Extra);
}

void Player::Describe(JsonMembers<Player>& json) {
    json.Member("id", &Player::Id).Member("status", &Player::Status).Member("betaAccess", &Player::BetaAccess);
}

void LegacyGateway::Describe(JsonMembers<LegacyGateway>& json) {
    json.Member("host", &LegacyGateway::Host).Member("token", &LegacyGateway::Token);
}

void LoginReply::Describe(JsonMembers<LoginReply>& json) {
    json.Member("session", &LoginReply::Session)
        .Member("user", &LoginReply::User)
        .Member("nativeUser", &LoginReply::NativeUser)
        .Member("player", &LoginReply::Player)
        .Member("isNewUser", &LoginReply::IsNewUser)
        .Member("legacyGateway", &LoginReply::LegacyGateway);
}

void LogoutReply::Describe(JsonMembers<LogoutReply>&) {}

void InspectResult::Describe(JsonMembers<InspectResult>& json) { json.Member("ok", &InspectResult::Ok); }

} // namespace Quorlimend::Services::UserAuthService
