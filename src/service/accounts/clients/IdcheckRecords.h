#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "service/config/NamedEnum.h"

namespace Zorvan {
template<class R> class JsonMembers;
}

// The records of the identity-check service, which the game does not call yet.

namespace Quorlimend::Idcheck::V1 {

ZORVAN_NAMED_ENUM(ValidateStatus, UNKNOWN = 0, PASS = 1, REJECT = 2, PENDING = 3, PERMISSIVE = 4);

ZORVAN_NAMED_ENUM(EventType, UNKNOWN = 0, SessionBegin = 1, SessionEnd = 2);

struct Timestamp {
    std::int64_t Seconds = 0;
    std::int64_t Nacos = 0;
    static void Describe(Zorvan::JsonMembers<Timestamp>& json);
};

/// Who a player is. Every member must be there when it is read.
struct UserIdentity {
    std::string Name{};
    std::string Gender{};
    Timestamp Birthday{};
    std::string Province{};
    std::string City{};
    ValidateStatus Status{};
    std::int32_t Changes = 0;
    static void Describe(Zorvan::JsonMembers<UserIdentity>& json);
};

struct ValidateRequest {
    std::optional<std::string> Idcard{}; ///< The number of the identity card.
    std::optional<std::string> Name{};
    std::int32_t Waitms = 0; ///< Milliseconds.
    static void Describe(Zorvan::JsonMembers<ValidateRequest>& json);
};

struct ValidateResponse {
    ValidateStatus Status{};
    std::optional<UserIdentity> User{};
    static void Describe(Zorvan::JsonMembers<ValidateResponse>& json);
};

struct GetIdentityResponse {
    std::optional<UserIdentity> User{};
    static void Describe(Zorvan::JsonMembers<GetIdentityResponse>& json);
};

struct NotifyUserSessionRequest {
    std::optional<std::string> Sessionid{};
    EventType Type{};
    std::optional<std::string> Deviceid{};
    static void Describe(Zorvan::JsonMembers<NotifyUserSessionRequest>& json);
};

struct SessionHeartBeatRequest {
    std::optional<std::string> Sessionid{};
    std::optional<std::string> Deviceid{};
    static void Describe(Zorvan::JsonMembers<SessionHeartBeatRequest>& json);
};

struct GetPurchasedAmountRequest {
    float Amount = 0;
    static void Describe(Zorvan::JsonMembers<GetPurchasedAmountRequest>& json);
};

} // namespace Quorlimend::Idcheck::V1
