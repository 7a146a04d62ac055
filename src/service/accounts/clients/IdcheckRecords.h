#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/core/NamedEnum.h"

namespace Zorvan {
template<class R> class JsonMembers;
}

// The records of the identity-check service, which the game does not call yet.

namespace Quorlimend::Idcheck::V1 {

/// The status of an identity check.
ZORVAN_NAMED_ENUM(ValidateStatus, UNKNOWN = 0, PASS = 1, REJECT = 2, PENDING = 3, PERMISSIVE = 4);

/// Whether a play session has begun or ended. Sent in a NotifyUserSessionRequest.
ZORVAN_NAMED_ENUM(EventType, UNKNOWN = 0, SessionBegin = 1, SessionEnd = 2);

/// A time in the format of the identity-check service. Seconds are Unix seconds.
struct Timestamp {
    std::int64_t Seconds = 0;
    std::int64_t Nacos = 0;
    static void Describe(Zorvan::JsonMembers<Timestamp>& json);
};

/// A player's identity, as the identity-check service knows it. Reading it from JSON fails if a member is missing.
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

/// A request to check whether a name and an ID card number belong together.
struct ValidateRequest {
    std::optional<std::string> Idcard{}; ///< The number of the identity card.
    std::optional<std::string> Name{};
    std::int32_t Waitms = 0; ///< A waiting time in milliseconds. The game never sets it.
    static void Describe(Zorvan::JsonMembers<ValidateRequest>& json);
};

/// The reply to a ValidateRequest: the result of the check, and the player's identity if the service knows it.
struct ValidateResponse {
    ValidateStatus Status{};
    std::optional<UserIdentity> User{};
    static void Describe(Zorvan::JsonMembers<ValidateResponse>& json);
};

/// A reply with the player's identity, if the service knows it.
struct GetIdentityResponse {
    std::optional<UserIdentity> User{};
    static void Describe(Zorvan::JsonMembers<GetIdentityResponse>& json);
};

/// Tells the identity-check service that the player has begun or ended a play session.
struct NotifyUserSessionRequest {
    std::optional<std::string> Sessionid{};
    EventType Type{};
    std::optional<std::string> Deviceid{};
    static void Describe(Zorvan::JsonMembers<NotifyUserSessionRequest>& json);
};

/// Tells the identity-check service that the player's session is still going on.
struct SessionHeartBeatRequest {
    std::optional<std::string> Sessionid{};
    std::optional<std::string> Deviceid{};
    static void Describe(Zorvan::JsonMembers<SessionHeartBeatRequest>& json);
};

/// Asks the identity-check service how much a player has spent on purchases.
struct GetPurchasedAmountRequest {
    float Amount = 0;
    static void Describe(Zorvan::JsonMembers<GetPurchasedAmountRequest>& json);
};

} // namespace Quorlimend::Idcheck::V1
