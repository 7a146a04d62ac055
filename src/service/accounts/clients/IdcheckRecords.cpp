/*
 * Maps the records of the identity check to JSON, member by member. Each Describe ties a key to a
 * C++ member and adds flags where the value needs special treatment. The keys are the contract
 * with the service: a member can be renamed freely in C++, but a changed key no longer matches the
 * data.
 */
#include "service/accounts/clients/IdcheckRecords.h"

#include "engine/storage/JsonShape.h"

namespace Quorlimend::Idcheck::V1 {

using Zorvan::JsonByName;
using Zorvan::JsonMembers;
using Zorvan::JsonNotNull;
using Zorvan::JsonRequired;

// The keys must stay exactly as spelled here, including "nacos".
void Timestamp::Describe(JsonMembers<Timestamp>& json) {
    json.Member("seconds", &Timestamp::Seconds).Member("nacos", &Timestamp::Nacos);
}

// All seven members are required, so a new one should carry the flag only if the service always
// sends it. Status combines two flags with a bitwise or.
void UserIdentity::Describe(JsonMembers<UserIdentity>& json) {
    json.Member("name", &UserIdentity::Name, JsonRequired)
        .Member("gender", &UserIdentity::Gender, JsonRequired)
        .Member("birthday", &UserIdentity::Birthday, JsonRequired)
        .Member("province", &UserIdentity::Province, JsonRequired)
        .Member("city", &UserIdentity::City, JsonRequired)
        .Member("status", &UserIdentity::Status, JsonRequired | JsonByName)
        .Member("changes", &UserIdentity::Changes, JsonRequired);
}

void ValidateRequest::Describe(JsonMembers<ValidateRequest>& json) {
    json.Member("idcard", &ValidateRequest::Idcard, JsonNotNull)
        .Member("name", &ValidateRequest::Name, JsonNotNull)
        .Member("waitms", &ValidateRequest::Waitms);
}

// The user carries no flag here, in contrast to the members inside UserIdentity.
void ValidateResponse::Describe(JsonMembers<ValidateResponse>& json) {
    json.Member("status", &ValidateResponse::Status, JsonByName).Member("user", &ValidateResponse::User);
}

void GetIdentityResponse::Describe(JsonMembers<GetIdentityResponse>& json) {
    json.Member("user", &GetIdentityResponse::User);
}

void NotifyUserSessionRequest::Describe(JsonMembers<NotifyUserSessionRequest>& json) {
    json.Member("sessionid", &NotifyUserSessionRequest::Sessionid, JsonNotNull)
        .Member("type", &NotifyUserSessionRequest::Type, JsonByName)
        .Member("deviceid", &NotifyUserSessionRequest::Deviceid, JsonNotNull);
}

void SessionHeartBeatRequest::Describe(JsonMembers<SessionHeartBeatRequest>& json) {
    json.Member("sessionid", &SessionHeartBeatRequest::Sessionid, JsonNotNull)
        .Member("deviceid", &SessionHeartBeatRequest::Deviceid, JsonNotNull);
}

void GetPurchasedAmountRequest::Describe(JsonMembers<GetPurchasedAmountRequest>& json) {
    json.Member("amount", &GetPurchasedAmountRequest::Amount);
}

} // namespace Quorlimend::Idcheck::V1
