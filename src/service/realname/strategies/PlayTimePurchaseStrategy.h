#pragma once

#include <cstdint>

#include "engine/core/DateTime.h"
#include "service/realname/RealNameTypes.h"

namespace Quorlimend::RealName {

/// The limits for one type of player. EasyRealNameAgent chooses the strategy for the type of the current player.
class IPlayTimePurchaseStrategy {
public:
    virtual ~IPlayTimePurchaseStrategy() = default;

    virtual PlayerType GetPlayerType() const = 0;
    /// Whether the player may pay this amount, in yuan.
    virtual PurchaseAnswer CanPurchase(float purchaseValue) const = 0;
    /// Whether the player may play at the given time. The empty date means now.
    virtual PlayAnswer CanPlay(Zorvan::DateTime now) const = 0;
};

/// The strategy for adults, who have no limits.
class AdultStrategy final : public IPlayTimePurchaseStrategy {
public:
    PlayerType GetPlayerType() const override { return PlayerType::Adult; }
    PurchaseAnswer CanPurchase(float purchaseValue) const override;
    PlayAnswer CanPlay(Zorvan::DateTime now) const override;
};

/// The strategy for players who are not verified. They can never pay, and can play only if RealNameConfig doesn't limit
/// the play time.
class VisitorStrategy final : public IPlayTimePurchaseStrategy {
public:
    PlayerType GetPlayerType() const override { return PlayerType::Visitor; }
    PurchaseAnswer CanPurchase(float purchaseValue) const override;
    PlayAnswer CanPlay(Zorvan::DateTime now) const override;

    /// Returns when the play time of a visitor was last reported, in Unix seconds. The game never calls this.
    static std::int64_t GetLastReportPlayTimeUnix();
    static void SetLastReportPlayTimeUnix(std::int64_t seconds);
};

/// The strategy for minors, by the Chinese rules of September 2021: they can play only in certain hours, and spend only
/// the amounts for their age.
class Children20210901Strategy final : public IPlayTimePurchaseStrategy {
public:
    /// The answer of CanPlayInLimitDayAndHour: whether minors may play at the given time, and for how many seconds from
    /// then on.
    struct Window {
        bool inWindow = false;
        std::int64_t secondsLeft = 0;
    };

    PlayerType GetPlayerType() const override { return PlayerType::Children; }
    PurchaseAnswer CanPurchase(float purchaseValue) const override;
    /// Returns whether the minor may play, with a message for the player. If play is allowed, the message contains
    /// "{0}", which the caller replaces with the time that is left. Also reports the minor's play time to the server,
    /// if a report is due.
    PlayAnswer CanPlay(Zorvan::DateTime now) const override;

    /// Returns whether minors may play at the given time, and for how many seconds from then on.
    static Window CanPlayInLimitDayAndHour(Zorvan::DateTime now);

    /// Returns when the play time of a minor was last reported to the server, in Unix seconds.
    static std::int64_t GetChildrenLastReportPlayTimeUnix();
    static void SetChildrenLastReportPlayTimeUnix(std::int64_t seconds);
};

} // namespace Quorlimend::RealName
