#pragma once

#include <cstdint>
#include <limits>
#include <string>
#include <utility>

// The words in which the rules, the records, the agent and its views talk to each other. The numbers of the
// enumerations stand in files.

namespace Quorlimend::RealName {

/// A visitor is whoever has not been verified.
enum class PlayerType : std::int32_t { Visitor = 0, Children = 1, Adult = 2 };
/// What kind of id a player is known by.
enum class AccountFrom : std::int32_t { UnKnown = 0, ChannelUid = 1, DeviceId = 2, QuorlimendUid = 3 };
/// Who has vouched for the details in a record.
enum class DataFrom : std::int32_t { Local = 0, Channel = 1, QuorlimendServer = 2 };
/// Who verifies players: the game itself, or the account system of the distribution channel.
enum class RealNameInfoFrom : std::int32_t { Quorlimend = 0, Channel = 1 };
/// How identities are verified: not at all, on this device, or by a server.
enum class RealNameVerifyType : std::int32_t { NotCheck = 0, ClientCheck = 1, ServerCheck = 2 };
/// What a player proves their age with. The values are bits; the rules hold a set of them.
enum class IdentifyType : std::int32_t { IdCard = 1, Passport = 2, EEP_HongKong_Macao = 4, BirthDay = 8, Outseas = 16 };

constexpr IdentifyType operator|(IdentifyType a, IdentifyType b) {
    return static_cast<IdentifyType>(static_cast<std::int32_t>(a) | static_cast<std::int32_t>(b));
}
constexpr bool HasFlag(IdentifyType set, IdentifyType type) {
    return (static_cast<std::int32_t>(set) & static_cast<std::int32_t>(type)) != 0;
}

// These return the member's name for the log, or the number of a value that has none.

std::string GetName(PlayerType type);
std::string GetName(AccountFrom from);
std::string GetName(DataFrom from);
std::string GetName(RealNameVerifyType type);
std::string GetName(IdentifyType type);

/// The id under which a player's records are kept, here and on the server.
struct Account {
    AccountFrom from = AccountFrom::UnKnown;
    std::string id;

    bool operator==(const Account&) const = default;
};

/// How an operation ended, with a message for the player.
struct Outcome {
    bool ok = false;
    std::string message;

    static Outcome Success(std::string message = {}) { return {true, std::move(message)}; }
    static Outcome Failure(std::string message = {}) { return {false, std::move(message)}; }
};

inline constexpr std::int64_t UnlimitedSeconds = std::numeric_limits<std::int64_t>::max();
inline constexpr float UnlimitedAmount = std::numeric_limits<float>::max();

/// Whether the player may play now.
struct PlayAnswer {
    bool allowed = false;
    std::string message;
    /// Seconds until the present play window closes, or UnlimitedSeconds.
    std::int64_t remainingSeconds = 0;
};

/// Whether the player may pay an amount.
struct PurchaseAnswer {
    bool allowed = false;
    std::string message;
    /// Yuan that are left for this month after the purchase, or UnlimitedAmount.
    float remainingAmount = 0;
};

/// What the server knows of a minor's last day of play.
struct PlayedTimeReport {
    /// Days since 1 January 2000.
    std::int32_t day = 0;
    std::int32_t seconds = 0;
    /// Yuan spent in the month of that day.
    float amount = 0;
};

} // namespace Quorlimend::RealName
