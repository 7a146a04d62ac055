#pragma once

#include <cstdint>
#include <limits>
#include <string>
#include <utility>

#include "engine/core/NamedEnum.h"

// Types that all parts of the identity check share. The numbers of the enumerations are stored in files, so they must
// not change.

namespace Quorlimend::RealName {

/// The types of players. A visitor is a player whose identity was not verified.
ZORVAN_NAMED_ENUM(PlayerType, Visitor = 0, Children = 1, Adult = 2);
/// The kinds of ids that can identify a player.
ZORVAN_NAMED_ENUM(AccountFrom, UnKnown = 0, ChannelUid = 1, DeviceId = 2, QuorlimendUid = 3);
/// Who has confirmed the personal details in a record.
ZORVAN_NAMED_ENUM(DataFrom, Local = 0, Channel = 1, QuorlimendServer = 2);
/// Who verifies players: the game itself, or the account system of the distribution channel.
enum class RealNameInfoFrom : std::int32_t { Quorlimend = 0, Channel = 1 };
/// How identities are verified: not at all, on this device, or by a server.
ZORVAN_NAMED_ENUM(RealNameVerifyType, NotCheck = 0, ClientCheck = 1, ServerCheck = 2);
/// The documents with which players can prove their age. Each value is a bit, so that the rules can allow several.
ZORVAN_NAMED_ENUM(IdentifyType, IdCard = 1, Passport = 2, EEP_HongKong_Macao = 4, BirthDay = 8, Outseas = 16);

constexpr IdentifyType operator|(IdentifyType a, IdentifyType b) {
    return static_cast<IdentifyType>(static_cast<std::int32_t>(a) | static_cast<std::int32_t>(b));
}
constexpr bool HasFlag(IdentifyType set, IdentifyType type) {
    return (static_cast<std::int32_t>(set) & static_cast<std::int32_t>(type)) != 0;
}

/// The id of a player. Records on this device and on the server are stored under this id.
struct Account {
    AccountFrom from = AccountFrom::UnKnown;
    std::string id;

    bool operator==(const Account&) const = default;
};

/// The result of an operation, with a message for the player.
struct Outcome {
    bool ok = false;
    std::string message;

    static Outcome Success(std::string message = {}) { return {true, std::move(message)}; }
    static Outcome Failure(std::string message = {}) { return {false, std::move(message)}; }
};

inline constexpr std::int64_t UnlimitedSeconds = std::numeric_limits<std::int64_t>::max();
inline constexpr float UnlimitedAmount = std::numeric_limits<float>::max();

/// Says whether the player may play, and for how long.
struct PlayAnswer {
    bool allowed = false;
    std::string message;
    /// The seconds until the player has to stop, or UnlimitedSeconds.
    std::int64_t remainingSeconds = 0;
};

/// Says whether the player may make a purchase.
struct PurchaseAnswer {
    bool allowed = false;
    std::string message;
    /// How many yuan the player can still spend this month after the purchase, or UnlimitedAmount.
    float remainingAmount = 0;
};

/// A minor's play time and spending, as they are reported to the server and fetched from there.
struct PlayedTimeReport {
    /// The day on which the minor played, as the number of days since 1 January 2000.
    std::int32_t day = 0;
    std::int32_t seconds = 0;
    /// How many yuan the minor has spent in the month that contains `day`.
    float amount = 0;
};

} // namespace Quorlimend::RealName
