#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/core/DateTime.h"
#include "service/realname/RealNameTypes.h"

namespace Quorlimend::RealName {

/// What all parts of the identity check ask: the time, who is playing, how old somebody is, whether today is a holiday,
/// and whether an ID number is well formed. Main thread, except for the clock.
class RealNameSundry {
public:
    using DateTime = Zorvan::DateTime;

    /// The last time that a server gave. It is the empty date until then.
    static inline DateTime CacheServerTime;
    /// Turns the check of ID numbers on this device on.
    static inline bool NeedConfirmIdCardLocal = false;

    /// Returns the device's local time, unless another was set.
    static DateTime GetNow();
    /// Stops the clock at a time. Pass nothing to follow the device again.
    static void SetNow(std::optional<DateTime> time);
    /// Returns the time, or the present one in place of the empty date.
    static DateTime OrNow(DateTime time) { return time == DateTime() ? GetNow() : time; }
    static std::int64_t GetUnixNow();

    /// In strict mode minors play only by a server's time. The rules decide, unless the program has set it.
    static bool GetUseStricMode();
    static void SetUseStricMode(bool value);

    /// How often the current player has entered details on this device without asking a server.
    static std::int32_t GetLocalCheckChangedCount();
    static void SetLocalCheckChangedCount(std::int32_t count);
    /// Counts one more, and notes in the current record how many are left. The caller saves the record.
    static void AddLocalChangeCount();
    static std::uint32_t GetLocalChangesLeft();

    /// Returns who is playing. Raises the provider's OnSwitchAccount when that differs from the last answer.
    static Account GetAccountId();

    /// Returns the whole years from a birth until now; 0 for one in the future.
    static std::int32_t GetAge(DateTime birth);

    /// Whether today is a holiday.
    static bool IsVacation();
    static bool IsVacationSpecial(DateTime time);
    /// Whether the time lies on a day that is worked to make up for a holiday.
    static bool IsWorkdaySpecial(DateTime time);

    // Chinese resident ID numbers, after GB 11643. The reason is a text for the player, and empty after a success.

    /// Accepts any text while NeedConfirmIdCardLocal is off.
    static bool CheckIdCardForm(const std::string& id, std::string& failReason);
    static bool CheckIDCard15(const std::string& id, std::string& failReason);
    static bool CheckIDCard18(const std::string& id, std::string& failReason);
    /// Returns local midnight of the birth date in Unix seconds; nothing when the number holds none.
    static std::optional<std::int64_t> GetIDCardBirthUnix(const std::string& id);
    /// The name on an ID card has no blank, Latin letter, digit or underscore.
    static bool IsIdCardName(const std::string& name);
    /// Whether a text holds nothing but white space, of any script.
    static bool IsBlank(const std::string& text);
};

} // namespace Quorlimend::RealName
