/*
 * Answers the questions on which real-name rules depend: the current time, a player's age, whether
 * today is a holiday, which account is in use and how many local changes are left. The time-based
 * answers all start from GetNow, so stopping the clock with SetNow affects them together. The
 * count of local changes is kept in DataHelper, while the clock, the strict mode and the last
 * account are held in this file and cleared by the reset at its end.
 */
#include "service/realname/RealNameSundry.h"

#include <algorithm>
#include <atomic>
#include <tuple>

#include "engine/core/Describe.h"
#include "service/common/CommonWrapper.h"
#include "service/common/DataHelper.h"
#include "service/common/ServiceReset.h"
#include "service/common/TimeUtil.h"
#include "service/realname/RealNameLog.h"
#include "service/realname/agent/RealNameWrapper.h"
#include "service/realname/records/PlayerBirthNameData.h"
#include "service/realname/rules/RealNameConfig.h"
#include "service/transport/TimeFixer.h"

namespace Quorlimend::RealName {

using Data::DataHelper;
using Wrapper::RealNameWrapper;
using Zorvan::DateTime;

namespace {

// Marks a running clock, so the clock can't be stopped at exactly this last moment.
constexpr std::int64_t ClockNotSet = DateTime::MaxTicks;
std::atomic<std::int64_t> stoppedClockTicks = ClockNotSet;
// Empty until code sets it, so that a `false` set by code still overrides a `true` in the
// configuration.
std::optional<bool> strictModeByCode;
Account lastAccount;

/// Whether the time lies between `first` and the given number of days after `first`.
bool IsWithinDays(DateTime time, DateTime first, int days) {
    return time >= first && time.ticks - first.ticks <= days * DateTime::TicksPerDay;
}

Account FindAccount() {
    const RealNameWrapper& provider = RealNameWrapper::GetWrapper();
    // The order matters: in channel mode the channel's account counts even if a Quorlimend account
    // is logged in. The device id is the last resort.
    if (RealNameConfig::GetConfig().IsChannelMode())
        return {AccountFrom::ChannelUid, provider.GetChannelName_ChannelUid()};
    if (provider.QuorlimendAccountHasLogin()) return {AccountFrom::QuorlimendUid, provider.GetUid()};
    return {AccountFrom::DeviceId, Common::CommonWrapper::GetWrapper().GetChannelName_DeviceId()};
}

} // namespace

DateTime RealNameSundry::GetNow() {
    // Read once, so that the comparison and the result use the same value even if another thread
    // calls SetNow in between.
    const std::int64_t ticks = stoppedClockTicks;
    return ticks == ClockNotSet ? Utils::TimeFixer::GetTime() : DateTime{ticks};
}

void RealNameSundry::SetNow(std::optional<DateTime> time) { stoppedClockTicks = time ? time->ticks : ClockNotSet; }

std::int64_t RealNameSundry::GetUnixNow() { return Utils::TimeUtil::Unix(GetNow()); }

bool RealNameSundry::GetUseStricMode() { return strictModeByCode.value_or(RealNameConfig::GetConfig().UseStrictMode); }

void RealNameSundry::SetUseStricMode(bool value) { strictModeByCode = value; }

std::int32_t RealNameSundry::GetLocalCheckChangedCount() {
    return DataHelper::GetInstance().GetInt(RealNameConfig::GetConfig().LocalCheckThreshold.tag, 0);
}

void RealNameSundry::SetLocalCheckChangedCount(std::int32_t count) {
    DataHelper::GetInstance().SetInt(RealNameConfig::GetConfig().LocalCheckThreshold.tag, count);
}

void RealNameSundry::AddLocalChangeCount() {
    // The count goes up first, because GetLocalChangesLeft reads it for the record. With a limit
    // of 3 and a count of 1, the count becomes 2 and the record gets 1.
    SetLocalCheckChangedCount(GetLocalCheckChangedCount() + 1);
    const auto record = PlayerBirthNameData::GetData();
    record->RemainModifyTimes = GetLocalChangesLeft();
    record->DataFrom = DataFrom::Local;
}

std::uint32_t RealNameSundry::GetLocalChangesLeft() {
    const std::int64_t allowed = RealNameConfig::GetConfig().LocalCheckThreshold.maxCount;
    // Limited to 0 before the cast, since a count above the limit would otherwise wrap: a limit of
    // 1 and a count of 3 would give 4294967294 instead of 0.
    return static_cast<std::uint32_t>(std::max<std::int64_t>(allowed - GetLocalCheckChangedCount(), 0));
}

Account RealNameSundry::GetAccountId() {
    const Account account = FindAccount();
    // Stored before the event is raised, since its handlers may call GetAccountId.
    const Account previous = std::exchange(lastAccount, account);
    // No event is raised for the first account found after the start or a reset. A switch is
    // noticed only when GetAccountId is called, not when it happens.
    if (previous != Account() && previous != account)
        RaiseGuarded("OnSwitchAccount", RealNameWrapper::OnSwitchAccount, previous, account);
    return account;
}

std::int32_t RealNameSundry::GetAge(DateTime birth) {
    const DateTime::Parts born = birth.GetParts(), today = GetNow().GetParts();
    // Month and day are compared as a pair. For someone born on 20 May 2010, 19 May 2024 gives 14
    // - 1 = 13, and the next day gives 14. A birth date in the future gives 0.
    const bool isBirthdayAhead = std::tie(born.month, born.day) > std::tie(today.month, today.day);
    return std::max(today.year - born.year - (isBirthdayAhead ? 1 : 0), 0);
}

bool RealNameSundry::IsVacation() {
    const DateTime now = GetNow();
    // The first matching rule wins: a listed vacation beats a listed working day, and both beat
    // the weekend rule. A Saturday listed only as a working day is therefore no vacation.
    if (IsVacationSpecial(now)) return true;
    if (IsWorkdaySpecial(now)) return false;
    const auto weekday = static_cast<DayOfWeek>(now.GetDayOfWeek());
    const bool isWeekend = weekday == DayOfWeek::Saturday || weekday == DayOfWeek::Sunday;
    return isWeekend && RealNameConfig::GetConfig().IsWeekendDayAsVocation;
}

bool RealNameSundry::IsVacationSpecial(DateTime time) {
    return std::ranges::any_of(RealNameConfig::GetConfig().VocationDays, [&](const RealNameConfig::Vacation& vacation) {
        return IsWithinDays(time, vacation.firstDay, vacation.days);
    });
}

bool RealNameSundry::IsWorkdaySpecial(DateTime time) {
    return std::ranges::any_of(RealNameConfig::GetConfig().WorkingDays,
                               [&](DateTime day) { return IsWithinDays(time, day, 1); });
}

bool RealNameSundry::IsBlank(const std::string& text) {
    // The anchors cover the whole text, so a single other character makes the result false, while
    // an empty text counts as blank.
    static const Zorvan::Pattern blank(R"(\A[\h\v]*\z)");
    return blank.IsMatch(text);
}

// Registers the function that returns this shared state to its initial values. Clearing
// `lastAccount` keeps the next account from being reported as a switch.
ZORVAN_AT_START(Zorvan::ServiceReset::Add([] {
    RealNameSundry::CacheServerTime = {};
    RealNameSundry::NeedConfirmIdCardLocal = false;
    stoppedClockTicks = ClockNotSet;
    strictModeByCode.reset();
    lastAccount = {};
}));

} // namespace Quorlimend::RealName
