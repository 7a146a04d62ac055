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

/// Says how the check of an identity stands.
ZORVAN_NAMED_ENUM(ValidateStatus, UNKNOWN = 0, PASS = 1, REJECT = 2, PENDING = 3, PERMISSIVE = 4);

/// Says whether a session of the player has begun or ended.
ZORVAN_NAMED_ENUM(EventType, UNKNOWN = 0, SessionBegin = 1, SessionEnd = 2);

/// A moment, as the identity-check service writes it. The seconds are Unix seconds.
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

/// Asks whether a name and the number of an identity card belong together.
struct ValidateRequest {
    std::optional<std::string> Idcard{}; ///< The number of the identity card.
    std::optional<std::string> Name{};
    std::int32_t Waitms = 0; ///< Milliseconds.
    static void Describe(Zorvan::JsonMembers<ValidateRequest>& json);
};

/// Tells how a check of an identity stands, and whom it has found.
struct ValidateResponse {
    ValidateStatus Status{};
    std::optional<UserIdentity> User{};
    static void Describe(Zorvan::JsonMembers<ValidateResponse>& json);
};

/// Tells who the player is, if the service knows.
struct GetIdentityResponse {
    std::optional<UserIdentity> User{};
    static void Describe(Zorvan::JsonMembers<GetIdentityResponse>& json);
};

/// Reports that a session of the player has begun or ended.
struct NotifyUserSessionRequest {
    std::optional<std::string> Sessionid{};
    EventType Type{};
    std::optional<std::string> Deviceid{};
    static void Describe(Zorvan::JsonMembers<NotifyUserSessionRequest>& json);
};

/// Reports that a session of the player still goes on.
struct SessionHeartBeatRequest {
    std::optional<std::string> Sessionid{};
    std::optional<std::string> Deviceid{};
    static void Describe(Zorvan::JsonMembers<SessionHeartBeatRequest>& json);
};

/// Carries the amount in a request about the player's purchases.
struct GetPurchasedAmountRequest {
    float Amount = 0;
    static void Describe(Zorvan::JsonMembers<GetPurchasedAmountRequest>& json);
};

} // namespace Quorlimend::Idcheck::V1
