#pragma once

#include <cstdint>

#include "engine/core/DateTime.h"
#include "service/realname/RealNameTypes.h"

namespace Quorlimend::RealName {

/// The limits of one type of player. The agent picks the strategy that fits and asks it.
class IPlayTimePurchaseStrategy {
public:
    virtual ~IPlayTimePurchaseStrategy() = default;

    virtual PlayerType GetPlayerType() const = 0;
    /// The value is in yuan.
    virtual PurchaseAnswer CanPurchase(float purchaseValue) const = 0;
    /// The empty date stands for now.
    virtual PlayAnswer CanPlay(Zorvan::DateTime now) const = 0;
};

/// Adults have no limits.
class AdultStrategy final : public IPlayTimePurchaseStrategy {
public:
    PlayerType GetPlayerType() const override { return PlayerType::Adult; }
    PurchaseAnswer CanPurchase(float purchaseValue) const override;
    PlayAnswer CanPlay(Zorvan::DateTime now) const override;
};

/// Visitors never pay, and play only where play time is not limited at all.
class VisitorStrategy final : public IPlayTimePurchaseStrategy {
public:
    PlayerType GetPlayerType() const override { return PlayerType::Visitor; }
    PurchaseAnswer CanPurchase(float purchaseValue) const override;
    PlayAnswer CanPlay(Zorvan::DateTime now) const override;

    /// This time is kept in the preferences. No limit depends on it.
    static std::int64_t GetLastReportPlayTimeUnix();
    static void SetLastReportPlayTimeUnix(std::int64_t seconds);
};

/// The regulation for minors of September 2021: they play in certain hours, however long they have played that day,
/// and spend within the band of their age.
class Children20210901Strategy final : public IPlayTimePurchaseStrategy {
public:
    struct Window {
        bool inWindow = false;
        std::int64_t secondsLeft = 0;
    };

    PlayerType GetPlayerType() const override { return PlayerType::Children; }
    PurchaseAnswer CanPurchase(float purchaseValue) const override;
    /// Also reports the day's play time to the server when that is due. A message that allows play has a "{0}", in
    /// which the caller puts the time that is left.
    PlayAnswer CanPlay(Zorvan::DateTime now) const override;

    static Window CanPlayInLimitDayAndHour(Zorvan::DateTime now);

    static std::int64_t GetChildrenLastReportPlayTimeUnix();
    static void SetChildrenLastReportPlayTimeUnix(std::int64_t seconds);
};

} // namespace Quorlimend::RealName
