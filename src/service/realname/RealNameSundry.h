#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/core/DateTime.h"
#include "service/realname/RealNameTypes.h"

namespace Quorlimend::RealName {

/// Tells the identity check what time it is, who is playing, how old somebody is, whether today is a holiday, and
/// whether an ID number is valid. Main thread only, except for the clock.
class RealNameSundry {
public:
    using DateTime = Zorvan::DateTime;

    /// The time that a server has sent most recently. The empty date means that no server has sent a time yet.
    static inline DateTime CacheServerTime;
    /// If false, CheckIdCardForm accepts any text.
    static inline bool NeedConfirmIdCardLocal = false;

    /// Returns the device's local time, or the time that was set with SetNow.
    static DateTime GetNow();
    /// Makes GetNow always return the given time. Pass std::nullopt to make GetNow return the device's time again.
    static void SetNow(std::optional<DateTime> time);
    /// Returns `time`, or the current time if `time` is the empty date.
    static DateTime OrNow(DateTime time) { return time == DateTime() ? GetNow() : time; }
    static std::int64_t GetUnixNow();

    /// Whether strict mode is on, in which minors can play only after a server has sent the time. RealNameConfig
    /// decides this, unless SetUseStricMode was called.
    static bool GetUseStricMode();
    static void SetUseStricMode(bool value);

    /// Returns how often personal details were changed on this device without a check by a server. All players of the
    /// device share this count.
    static std::int32_t GetLocalCheckChangedCount();
    static void SetLocalCheckChangedCount(std::int32_t count);
    /// Adds 1 to the count that GetLocalCheckChangedCount returns. Also updates the number of remaining changes in the
    /// player's record, which the caller must save.
    static void AddLocalChangeCount();
    /// Returns how often personal details can still be changed on this device without a check by a server.
    static std::uint32_t GetLocalChangesLeft();

    /// Returns the id of the current player. Raises RealNameWrapper::OnSwitchAccount if the last call returned another
    /// player's id.
    static Account GetAccountId();

    /// Returns the age in whole years, or 0 for a birth in the future.
    static std::int32_t GetAge(DateTime birth);

    /// Whether today is a holiday.
    static bool IsVacation();
    /// Whether the time lies within one of the holidays in RealNameConfig.
    static bool IsVacationSpecial(DateTime time);
    /// Whether the time lies on one of the WorkingDays in RealNameConfig: weekend days on which people work to make up
    /// for a holiday.
    static bool IsWorkdaySpecial(DateTime time);

    // Checks of Chinese resident ID numbers by the standard GB 11643. If a check fails, failReason gets a text for the
    // player.

    /// Checks an ID number with 15 or 18 characters. Accepts any text if NeedConfirmIdCardLocal is false.
    static bool CheckIdCardForm(const std::string& id, std::string& failReason);
    static bool CheckIDCard15(const std::string& id, std::string& failReason);
    static bool CheckIDCard18(const std::string& id, std::string& failReason);
    /// Returns the date of birth in an ID number, as the Unix seconds of its local midnight. Returns std::nullopt if
    /// the number contains no valid date.
    static std::optional<std::int64_t> GetIDCardBirthUnix(const std::string& id);
    /// Whether the name can be on a Chinese ID card, which has no spaces, Latin letters, digits or underscores.
    static bool IsIdCardName(const std::string& name);
    /// Whether the text has no characters except white space.
    static bool IsBlank(const std::string& text);
};

} // namespace Quorlimend::RealName
