// What the agent does every few seconds, and how it gets the server's time for strict mode.

#include "engine/platform/Platform.h"
#include "service/common/CommonUiUtil.h"
#include "service/common/TimeUtil.h"
#include "service/realname/RealNameLog.h"
#include "service/realname/RealNameSundry.h"
#include "service/realname/RealNameText.h"
#include "service/realname/agent/EasyRealNameAgent.h"
#include "service/realname/agent/LoadingIndicator.h"
#include "service/realname/agent/RealNameUiUtil.h"
#include "service/realname/records/PlayTimePurchaseData.h"
#include "service/realname/rules/RealNameConfig.h"
#include "service/realname/server/RealNameApi.h"

namespace Quorlimend::RealName {

using Quorlimend::UI::CommonUiUtil;
using UI::RealNameUiUtil;
using Utils::TimeUtil;
using Zorvan::DateTime;
using Zorvan::Task;

namespace {

// Both differ from 0, the one code for which GetServerTime accepts the time and stores it.
constexpr std::int32_t NoTimeProviderCode = 3, TimeProviderThrewCode = -100;

/// Calls GetServerTimeFix. This is a coroutine, so that an exception from GetServerTimeFix fails the task instead of
/// being thrown to the caller.
Task<ServerTime> AskTimeProvider() { co_return co_await EasyRealNameAgent::GetServerTimeFix(); }

} // namespace

// The order matters. Heartbeat, clock check, pending verification and change count run even while
// the logic is paused. The clock check comes before play time is counted, so a clock that was set
// back adds none. After the pause check, CanPlay decides between counting time and stopping the
// player.
void EasyRealNameAgent::Update(std::int32_t) {
    if (state.isLoggedOut) return;
    CheckHeartBeat();
    if (IsFakeTime() && NeedCheckFakeTime) {
        StopForFakeTime();
        return;
    }

    if (NeedUpdateLog) LogTick();
    // Not awaited, so a slow server doesn't hold up the tick. SolvePending notes the time of its
    // request, which keeps the following ticks from sending another.
    SolvePending().Forget();
    RefreshChangeCount();
    if (IsPauseLogic() || !IsInit() || WaitsForChannel() || !CheckStrictMode()) return;

    const PlayAnswer answer = CanPlay();
    if (NeedUpdateLog) {
        LogLine("CanPlay {0} Result ({1}, {2}, {3})", Zorvan::NameOf(GetPlayerType()), BoolText(answer.allowed),
                answer.message, answer.remainingSeconds);
    }
    if (answer.allowed) {
        Remind(answer.remainingSeconds);
        // Only ticks on which play is allowed add time. If the channel supplies the time, adding
        // here would count it twice.
        if (CountsPlayTime() && !RealNameConfig::GetConfig().UseChannelTime) PlayTimePurchaseData::AddPlayTime();
        return;
    }
    LogLine("Check {0} PlayTimeAdditon {1}", Zorvan::NameOf(GetPlayerType()), answer.message);
    // Reached on each tick for which play is refused, so handlers of AdditionEvent must cope with
    // repeated calls.
    RaiseGuarded("AdditionEvent", AdditionEvent);
    if (RealNameConfig::GetConfig().IsOpenRealNameTotalFunction && !PlayerBirthNameData::IsVerified())
        ShowVerification();
    RealNameUiUtil::ShowPlayAdditionWindow(answer.message);
}

void EasyRealNameAgent::StopForFakeTime() {
    RaiseGuarded("FakeTimeEvent", FakeTimeEvent);
    const std::string lastTime = Zorvan::Platform::Get().culture.ToText(GetLastLocalTime());
    // If the identity can't be changed any more, correcting the clock is the way out that the
    // player is offered. Otherwise verifying helps too, because IsFakeTime doesn't apply to
    // adults.
    if (!PlayerBirthNameData::CanChangeRealName()) {
        RealNameUiUtil::ShowPlayAdditionWindow(
            Text("realname/time_invalid", "检测到时间异常，请将系统时间恢复到上个记录时间：{0}", lastTime));
        return;
    }
    ShowToast(Text("realname/time_invalid_can_rn",
                   "检测到时间异常，请输入实名信息或者将系统时间恢复到上个记录时间：{0}", lastTime));
    if (RealNameConfig::GetConfig().IsOwnMode()) ShowVerification();
}

void EasyRealNameAgent::LogTick() {
    const Account account = RealNameSundry::GetAccountId();
    const RealNameConfig& rules = RealNameConfig::GetConfig();
    // Both texts share one argument list through numbered placeholders. The text for own mode
    // leaves out {5}, so the arguments must keep their order when one is added.
    LogLine(rules.IsChannelMode() ? "Update 当前账户：{0};当前实名：{1};设备实名：{2}\n "
                                    "是否开启流程{3}，是否暂停逻辑{4}，是否请求到渠道实名={5},是否使用渠道计时：{6}"
                                  : "Update 当前账户：{0};当前实名：{1};设备实名：{2}\n "
                                    "是否开启流程{3}，是否暂停逻辑{4},是否使用渠道计时：{6}",
            Zorvan::NameOf(account.from) + " " + RealNameApi::GetAccountIdOrDeviceIdHash(account.id),
            PlayerBirthNameData::GetData()->ToString(), PlayerBirthNameData::GetDeviceRealNameData()->ToString(),
            BoolText(IsInit()), BoolText(IsPauseLogic()), BoolText(!WaitsForChannel()), BoolText(rules.UseChannelTime));
}

void EasyRealNameAgent::Remind(std::int64_t remainingSeconds) {
    constexpr float toastSeconds = 6;
    // A copy, since a handler may change the rules.
    const std::vector<RealNameConfig::Reminder> reminders = RealNameConfig::GetConfig().RemindMinutes;
    for (const RealNameConfig::Reminder& reminder : reminders) {
        // Remind half a minute early, so that the remaining time, rounded down to minutes, is the number in the rules.
        const std::int64_t point = reminder.remindMinutes * std::int64_t{60} + 30;
        // A reminder fires when the remaining time passes its point. For 5 minutes the point is
        // 330. If the last tick had 335 seconds left and this one has 328, it fires and shows 328
        // / 60 = 5. On the next tick lastRemainSecond is 328, so 330 is above it and the reminder
        // is skipped.
        if (!reminder.enable || remainingSeconds > point || point > state.lastRemainSecond) continue;
        ShowToast(
            Text("realname/remain_time_warn", "还剩余{0}分钟游戏时间，请合理安排游戏时间。", remainingSeconds / 60),
            toastSeconds);
        RaiseGuarded("RemindMinuteEvent", RemindMinuteEvent, reminder.remindMinutes);
    }
    // Stored even if nothing fired. If the remaining time grows again, for example on a new day,
    // the reminders can fire anew.
    state.lastRemainSecond = remainingSeconds;
}

void EasyRealNameAgent::CheckHeartBeat() {
    const RealNameConfig::HeartBeat heart = RealNameConfig::GetConfig().HeartBeatData;
    if (!heart.needHeartBeat) return;
    const DateTime now = RealNameSundry::GetNow(), last = GetLastHeartTime();
    // With intervalMinute at 5, nothing is sent for 300 seconds after the last heartbeat. If the
    // clock was set back, now lies before last and a heartbeat is sent at once, instead of waiting
    // until the clock catches up.
    if (now >= last && now < last.AddSeconds(heart.intervalMinute * 60.0)) return;

    LogLine("执行心跳，上次心跳{0}", TimeUtil::EnCultureInfo.ToText(last));
    RealNameApi::GetInstance().HeartBeat(RealNameSundry::GetAccountId().id).Forget();
    // Noted without waiting for the reply, so a failed heartbeat is tried again only after the
    // full interval.
    SetLastHeartTime(now);
    FlushPreferences();
}

// More than a query: if the clock hasn't gone back, the call also moves the last local time
// forward to now. Later calls compare against that newer time.
bool EasyRealNameAgent::IsFakeTime() {
    const RealNameConfig& rules = RealNameConfig::GetConfig();
    if (!rules.IsOpenRealNameTotalFunction || !rules.IsOwnMode()) return false;
    // Adults have no time limits to evade, and strict mode relies on the server's time instead of
    // the local clock.
    if (PlayerBirthNameData::IsAdult() || RealNameSundry::GetUseStricMode()) return false;
    const DateTime now = RealNameSundry::GetNow();
    if (now < GetLastLocalTime()) return true;
    SetLastLocalTime(now);
    return false;
}

Task<> EasyRealNameAgent::SolvePending() {
    const Record record = PlayerBirthNameData::GetData();
    if (!record->PendingData.isPending) co_return;
    const std::int64_t now = RealNameSundry::GetUnixNow(), asked = record->PendingData.lastRequestUnix;
    // With PendingRequestInterval at 10, a request made less than 600 seconds ago blocks a new
    // one. A request time in the future means that the clock was set back, and then the server is
    // asked right away.
    if (asked <= now && asked >= now - RealNameConfig::GetConfig().PendingRequestInterval * std::int64_t{60}) co_return;

    // Must be stored before the wait, because Update calls this again while the request is still
    // running.
    record->PendingData.lastRequestUnix = now;
    PlayerBirthNameData::Save();
    co_await GetRealNameInfo();
}

void EasyRealNameAgent::SolveMaxPendingEvent() {
    const bool canChange = PlayerBirthNameData::CanChangeRealName();
    LogLine("SolveMaxPendingEvent {0}", BoolText(canChange));
    if (!canChange) return;
    const PlayAnswer answer = CanPlay();
    // The counter rises only when play is refused, since an allowed answer ends the condition
    // first. If MaxPendingCount were 3, the first two refused calls would return here and the
    // third would open the dialog.
    if (answer.allowed || ++state.currectPendingCount < MaxPendingCount) return;

    Block();
    const auto quit = [] {
        CommonUiUtil::OnApplicationQuit();
        // Balances the Block above once the button has been pressed.
        Unblock();
    };
    const std::string wait = Text("realname/wait_pending_play", "请等待到实名结果后再进入游戏");
    CommonUiUtil::ShowNewDialogWindow(ShowLoadingTransformParent.Get(), Texts::Tips(),
                                      Text("realname/join_clauses", "{0}，{1}", wait, answer.message),
                                      {Texts::ExitGame(), quit}, {}, CommonUiUtil::DialogOption::OnlyAgreeBtn);
}

void EasyRealNameAgent::RefreshChangeCount() {
    if (!RealNameConfig::GetConfig().IsOwnMode()) return;
    if (PlayerBirthNameData::CanChangeRealName() || PlayerBirthNameData::IsAdult()) return;
    const Record record = PlayerBirthNameData::GetData();
    // Only a local record that has no changes left is topped up. For records from the server, the
    // server's own count stands.
    if (record->RemainModifyTimes != 0 || record->DataFrom != DataFrom::Local) return;
    record->RemainModifyTimes = RealNameSundry::GetLocalChangesLeft();
    // Saving only a count that has become nonzero avoids writing the same record on each tick.
    if (record->RemainModifyTimes != 0) PlayerBirthNameData::Save();
}

bool EasyRealNameAgent::CheckStrictMode() {
    if (!RealNameSundry::GetUseStricMode()) return true;
    // A default DateTime means that the server's time hasn't arrived yet. While a request is
    // running the time isn't settled either, so Update stops before CanPlay.
    if (RealNameSundry::CacheServerTime == DateTime() || state.GettingServerTimeTask) return false;
    // If each refresh is required to succeed, a failed automatic one blocks play until a later one
    // succeeds. Otherwise the time received earlier is enough.
    return state.LastAutoRefreshServerTime || !IsRequireEveryRefreshServerTime;
}

Task<ServerTime> EasyRealNameAgent::GetServerTime(std::string callForm) {
    const bool isAutomatic = callForm == "AutoRefresh";
    // Cleared before the request and set again only on code 0, so a failure of any kind leaves it
    // false.
    if (isAutomatic) state.LastAutoRefreshServerTime = false;
    if (!GetServerTimeFix) {
        LogLine("GetServerTime Fial,Please implement GetServerTimeFix");
        // Without a provider the caller gets the local time with a nonzero code. CacheServerTime
        // stays as it is, so this time doesn't satisfy CheckStrictMode.
        const ServerTime local{DateTime::Now(), NoTimeProviderCode};
        co_return local;
    }
    // A caller that arrives during a request shares it instead of sending a second one. The first
    // caller stores the time and raises the event.
    if (state.GettingServerTimeTask) co_return co_await UnlessReset(*state.GettingServerTimeTask);

    const Task<ServerTime> request = AskTimeProvider();
    state.GettingServerTimeTask = request;
    // Race waits without throwing, so the line below clears the task even if the provider fails.
    // Otherwise later callers would keep joining a finished request.
    co_await UnlessReset(Zorvan::Race(request));
    state.GettingServerTimeTask.reset();

    ServerTime result{DateTime(), TimeProviderThrewCode};
    // If the provider threw, result keeps TimeProviderThrewCode, and the event below reports that
    // code.
    if (request.IsDone()) result = request.GetResult();
    if (result.code == 0) {
        RealNameSundry::SetNow(result.time);
        RealNameSundry::CacheServerTime = result.time;
        if (isAutomatic) state.LastAutoRefreshServerTime = true;
    }
    // Failures of automatic refreshes are reported only if play depends on them. Calls made for
    // another reason are reported in any case.
    if (!isAutomatic || IsRequireEveryRefreshServerTime) {
        GetServerTimeEvent(result.code, result.time,
                           Text("realname/has_not_get_server_time", "获取服务器数据失败。错误码：{0}", result.code));
    }
    co_return request.GetResult();
}

Task<> EasyRealNameAgent::CheckNeedGetServerTime() {
    if (PlayerBirthNameData::GetPlayerType() == PlayerType::Children && RealNameSundry::GetUseStricMode())
        co_await BehindLoadingIndicator(GetServerTime("Internal"));
}

} // namespace Quorlimend::RealName
