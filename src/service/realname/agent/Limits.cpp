// The agent's limits for play time, purchases and age.

#include <cmath>

#include "service/common/CommonUiUtil.h"
#include "service/common/TimeUtil.h"
#include "service/realname/CalendarDate.h"
#include "service/realname/RealNameLog.h"
#include "service/realname/RealNameSundry.h"
#include "service/realname/RealNameText.h"
#include "service/realname/agent/EasyRealNameAgent.h"
#include "service/realname/agent/RealNameUiUtil.h"
#include "service/realname/agent/RealNameWrapper.h"
#include "service/realname/records/PlayTimePurchaseData.h"
#include "service/realname/rules/RealNameConfig.h"
#include "service/realname/server/RealNameApi.h"
#include "service/realname/strategies/PlayTimePurchaseStrategy.h"
#include "service/realname/strategies/RealNameVerifyStrategy.h"

namespace Quorlimend::RealName {

using Quorlimend::UI::CommonUiUtil;
using UI::RealNameUiUtil;
using Utils::TimeUtil;
using Zorvan::DateTime;
using Zorvan::Task;

namespace {

constexpr std::int64_t SecondsOfADay = 86'400;

/// Returns true if the details are those of a person below this age. Returns false if the details don't tell the age.
/// If the player has typed a date of birth, only the year counts.
bool IsYoungerThan(int age, const std::string& name, const std::string& personId, IdentifyType identifyType) {
    // Blank details count as "age not known", which the callers below treat as "no warning".
    if (RealNameSundry::IsBlank(name) || RealNameSundry::IsBlank(personId)) return false;
    if (identifyType == IdentifyType::BirthDay) {
        const auto birth = CalendarDate::Parse(personId);
        if (!birth) return false;
        // With an age of 18, a birth year of 2007 gives 18 in 2025 and is not younger, even if the
        // birthday is still to come; 2008 gives 17 and is. A year in the future gives a negative
        // number and is turned down.
        const int years = RealNameSundry::GetNow().GetParts().year - birth->GetParts().year;
        return years >= 0 && years < age;
    }
    if (identifyType != IdentifyType::IdCard || !RealNameSundry::IsIdCardName(name)) return false;
    const auto birthUnix = RealNameSundry::GetIDCardBirthUnix(personId);
    // A card number without a readable date of birth leaves birthUnix empty, and the answer is
    // then false.
    return birthUnix && RealNameSundry::GetAge(TimeUtil::ToDateTime(*birthUnix)) < age;
}

// Day numbers count from 1 January 2000. The window of 31 days on either side has to be checked
// first, because the last line compares only the month and not the year: a day 365 days ago would
// otherwise pass as this month.
bool IsInThisMonth(std::int32_t dayNumber) {
    const DateTime now = RealNameSundry::GetNow();
    const std::int32_t today = TimeUtil::Subtract2000_01_01Day(now);
    // A server may send a number that is no valid date.
    if (dayNumber < today - 31 || dayNumber > today + 31) return false;
    return TimeUtil::Add2000_01_01Day(dayNumber).GetParts().month == now.GetParts().month;
}

// A limited answer has its remaining time put in place of "{0}" in the message. An unlimited one
// has no time to show, so it gets a fixed text for minors.
std::string DescribeAllowance(const PlayAnswer& answer) {
    if (answer.remainingSeconds != UnlimitedSeconds)
        return Zorvan::Replace(answer.message, "{0}", ReadableSeconds(answer.remainingSeconds));
    return Text("realname/time_unlimited_child",
                "由于您为未成年人,您的账号已被纳入防沉迷系统,且充值金额将会受到限制,对您造成的不便敬请谅解。");
}

} // namespace

// The player type can change while the game runs, for instance after verification, so it is
// compared on each call and the strategy is swapped when it differs. The cached pointer refers to
// a static object and stays valid.
const IPlayTimePurchaseStrategy& EasyRealNameAgent::PlayTimePurchaseStrategy() {
    const PlayerType type = PlayerBirthNameData::GetPlayerType();
    auto& cached = state._playTimePurchaseStrategy;
    if (!cached || cached->GetPlayerType() != type) cached = &GetPlayTimePurchaseStrategy(type);
    return *cached;
}

const IPlayTimePurchaseStrategy& EasyRealNameAgent::GetPlayTimePurchaseStrategy(PlayerType type) {
    static const VisitorStrategy visitor;
    static const Children20210901Strategy children;
    static const AdultStrategy adult;

    LogLine("GetPlayTimePurchaseStrategy {0}", Zorvan::NameOf(type));
    if (type == PlayerType::Visitor) return visitor;
    if (type == PlayerType::Children) return children;
    // Whatever is neither visitor nor child falls through to the adult strategy, so a new
    // PlayerType needs its own line above.
    return adult;
}

// Works like PlayTimePurchaseStrategy, but follows the configuration: a changed RealNameVerifyType
// takes effect at the next call.
const IRealNameVerifyStrategy& EasyRealNameAgent::RealNameVerifyStrategy() {
    const RealNameVerifyType type = RealNameConfig::GetConfig().RealNameVerifyType;
    auto& cached = state._iRealNameVerifyStrategy;
    if (!cached || cached->GetRealNameVerifyType() != type) cached = &GetRealNameVerifyStrategy(type);
    return *cached;
}

const IRealNameVerifyStrategy& EasyRealNameAgent::GetRealNameVerifyStrategy(RealNameVerifyType type) {
    static const ClientCheckStrategy onDevice;
    static const ServerCheckStrategy byServer;
    static const NotCheckStrategy onTrust;

    LogLine("GetRealNameVerifyStrategy {0}", Zorvan::NameOf(type));
    switch (type) {
    case RealNameVerifyType::ClientCheck: return onDevice;
    case RealNameVerifyType::ServerCheck: return byServer;
    // NotCheck leaves the switch for the return below, as would a number outside the enum.
    case RealNameVerifyType::NotCheck: break;
    }
    return onTrust;
}

PlayerType EasyRealNameAgent::GetPlayerType() { return PlayTimePurchaseStrategy().GetPlayerType(); }

PlayAnswer EasyRealNameAgent::CanPlay(DateTime now) {
    // With the whole feature switched off, the remaining time is a full day of 86,400 seconds, not
    // UnlimitedSeconds.
    if (!RealNameConfig::GetConfig().IsOpenRealNameTotalFunction) return {true, Texts::MayPlay(), SecondsOfADay};
    return PlayTimePurchaseStrategy().CanPlay(now);
}

// Checks the age rating before the play time, and only if both switches are on. A player exactly
// at AgeOfCADPA passes and gets the normal CanPlay answer. The flag in the result tells callers
// whether the rating or the play time decided.
EasyRealNameAgent::RatedAnswer EasyRealNameAgent::CanPlayWithCADPA(DateTime now) {
    const RealNameConfig& rules = RealNameConfig::GetConfig();
    const bool isRated = rules.IsOpenRealNameTotalFunction && rules.IsOpenCADPALimit;
    if (!isRated || PlayerBirthNameData::Age() >= rules.AgeOfCADPA) return {CanPlay(now), false};
    const std::string message = Text("realname/CADPA_verify_limit_content",
                                     "本游戏暂不支持实名认证为{0}周岁以下的用户登录游玩。{1}周岁及以上的未成年人用户，"
                                     "只能在周五、周六、周日和法定节假日的20时至21时进行游戏，其他时间不可进行游戏。",
                                     rules.AgeOfCADPA, rules.AgeOfCADPA);
    return {{false, message, 0}, true};
}

// The answer is the same whether or not windows are shown. A refused player who has neither
// verified nor has a verification pending is also offered the form, but only in own mode; others
// just see the reason.
PurchaseAnswer EasyRealNameAgent::CanPurchase(float purchaseValue, bool showRealNameWindow) {
    if (!RealNameConfig::GetConfig().IsOpenRealNameTotalFunction) return {true, Texts::MayPay(), UnlimitedAmount};
    const PurchaseAnswer answer = PlayTimePurchaseStrategy().CanPurchase(purchaseValue);
    if (answer.allowed || !showRealNameWindow) return answer;

    const bool hasTried = PlayerBirthNameData::IsVerified() || PlayerBirthNameData::IsPending();
    if (!hasTried && RealNameConfig::GetConfig().IsOwnMode()) ShowVerification();
    RealNameUiUtil::ShowPurchaseAdditionWindow(answer.message);
    return answer;
}

void EasyRealNameAgent::AddPurchase(float purchaseValue, DateTime now) {
    now = RealNameSundry::OrNow(now); // the report must be that of the purchase's day, even at midnight
    // The purchase has to be stored before the report, since ReportPlayedTime reads the month's
    // total from the same data.
    PlayTimePurchaseData::AddPay(purchaseValue, now);
    if (ReportsPlayTime()) ReportPlayedTime(now);
}

EasyRealNameAgent::Allowance EasyRealNameAgent::GetCurrectData() {
    // A purchase of 0 without windows serves only to ask for the amount that is left.
    return {PlayerBirthNameData::GetPlayerType(), CanPlay().remainingSeconds, CanPurchase(0, false).remainingAmount};
}

// ReportPlayedTime doesn't check this itself, so its callers have to ask here first.
bool EasyRealNameAgent::ReportsPlayTime() {
    return RealNameConfig::GetConfig().ChildrenAdditionUploadData.need &&
           PlayerBirthNameData::GetPlayerType() == PlayerType::Children;
}

void EasyRealNameAgent::ReportPlayedTime(DateTime now) {
    // Midnight may pass between two looks at the clock.
    now = RealNameSundry::OrNow(now);
    // The report holds the totals of the day and the month, not the increase since the last
    // report. They are read before sending starts, and nobody waits for the end.
    SetPlayedTime(TimeUtil::Subtract2000_01_01Day(now), PlayTimePurchaseData::GetDailyPlayTime(now),
                  PlayTimePurchaseData::GetMonthPay(now.GetParts().month))
        .Forget();
}

void EasyRealNameAgent::ReportPlayTimeWhenDue(DateTime now) {
    using Minors = Children20210901Strategy;
    if (!ReportsPlayTime()) return;
    const std::int64_t time = TimeUtil::Unix(now);
    const std::int64_t interval = RealNameConfig::GetConfig().ChildrenAdditionUploadData.intervalMinute;
    // With an interval of 5 minutes and a time of 1000, latestDue is 700: a last report at 700
    // makes a new one due, one at 701 does not. A day without play time is not reported.
    const std::int64_t latestDue = time - interval * 60;
    if (PlayTimePurchaseData::GetDailyPlayTime(now) <= 0 || Minors::GetChildrenLastReportPlayTimeUnix() > latestDue)
        return;
    // Stored before sending, so that the next updates don't send again while this report is under
    // way. A failed report is therefore followed by another only after a full interval.
    Minors::SetChildrenLastReportPlayTimeUnix(time);
    ReportPlayedTime(now);
}

Task<> EasyRealNameAgent::SetPlayedTime(std::int32_t date, std::int32_t playedTime, float purchaseAmount,
                                        ErrorCallback expCallback) {
    // Stored now, since somebody else may be logged in when the server is found.
    const std::string id = RealNameSundry::GetAccountId().id;
    co_await Connect();
    co_await RealNameApi::GetInstance().SetPlayedTime(id, date, playedTime, purchaseAmount, expCallback);
    // Reached only if the connection and the server call end without an exception. Handlers get
    // the same figures that were sent.
    const PlayedTimeReport report{date, playedTime, purchaseAmount};
    RaiseGuarded("SetPlayTimePurchaseDataEvent", SetPlayTimePurchaseDataEvent, report);
}

Task<PlayedTimeReport> EasyRealNameAgent::GetPlayedTime(ErrorCallback expCallback) {
    // Read before the first wait, for the same reason as in SetPlayedTime.
    const std::string id = RealNameSundry::GetAccountId().id;
    co_await Connect();
    const PlayedTimeReport report = co_await RealNameApi::GetInstance().GetPlayedTime(id, expCallback);
    RaiseGuarded("GetPlayTimePurchaseDataEvent", GetPlayTimePurchaseDataEvent, report);
    co_return report;
}

// Merges the server's totals into the local ones, so that play time and purchases reported earlier
// still count. Local totals are only ever raised here: with 600 seconds stored and 1800 reported,
// 1800 is kept, but 2000 stored seconds stay.
Task<> EasyRealNameAgent::GetHistoryPlayTimePurchaseData() {
    if (!ReportsPlayTime()) co_return;
    const Login login;
    const PlayedTimeReport report = co_await GetPlayedTime();
    // The player may have changed during the wait, and the report would then be added to somebody
    // else's data.
    if (!login.IsCurrent()) co_return;

    const bool isToday = report.day == TimeUtil::Subtract2000_01_01Day(RealNameSundry::GetNow());
    const bool isThisMonth = IsInThisMonth(report.day);
    // Read after the wait, so that what was added in the meantime is part of the comparison.
    const std::int32_t played = PlayTimePurchaseData::GetDailyPlayTime();
    const float paid = PlayTimePurchaseData::GetMonthPay();
    LogLine("未成年曾经上报的实名数据是否是同一天 {0} 本地时长缓存{1}， 是否是同一个月 {2} 本地支付缓存{3}",
            BoolText(isToday), played, BoolText(isThisMonth), paid);
    if (isToday && played < report.seconds) PlayTimePurchaseData::SetPlayTime(report.seconds);
    // An infinite amount would pass the comparison and use up the month for good; NaN already
    // fails it.
    if (isThisMonth && paid < report.amount && std::isfinite(report.amount))
        PlayTimePurchaseData::SetMonthPay(report.amount);
}

bool EasyRealNameAgent::IsChild(const std::string& name, const std::string& personId, IdentifyType identifyType) {
    return NeedWarChild && IsYoungerThan(RealNameConfig::GetConfig().AgeOfAdult, name, personId, identifyType);
}

// Returns true if the person is below the age rating and this warning is switched on, and false if
// the age can't be told.
bool EasyRealNameAgent::IsCADPAAllowed(const std::string& name, const std::string& personId,
                                       IdentifyType identifyType) {
    return NeedWarCADPA && IsYoungerThan(RealNameConfig::GetConfig().AgeOfCADPA, name, personId, identifyType);
}

void EasyRealNameAgent::CheckCADPALimit(const Outcome& result, bool isCalledInternel) {
    // An internal call goes on even after a failed result, but the player must be verified in
    // either case.
    if (!(isCalledInternel || result.ok) || !PlayerBirthNameData::IsVerified()) return;
    const RatedAnswer answer = CanPlayWithCADPA();
    if (answer.isBelowAgeRating || CheckStrictMode())
        ShowAgeRatingPrompt(answer, RealNameConfig::GetConfig().QuitsAtLimit());
}

// Unlike CheckCADPALimit, this takes IsAdditionForceQuit for the exit, and goes on to the server
// time if no prompt is due.
void EasyRealNameAgent::AfterVerifyRealNameResultEvent(const VerifyResult& result) {
    if (!result.ok) return;
    const RatedAnswer answer = CanPlayWithCADPA();
    if (answer.isBelowAgeRating || CheckStrictMode())
        ShowAgeRatingPrompt(answer, RealNameConfig::GetConfig().IsAdditionForceQuit);
    else
        CheckNeedGetServerTime().Forget();
}

// Shows one of two windows: a note about the remaining time if the player may play, otherwise a
// choice between verifying again and leaving. The game is blocked before either opens, so each
// button's handler has to call Unblock, or the game stays paused.
void EasyRealNameAgent::ShowAgeRatingPrompt(const RatedAnswer& answer, bool quitsOnExit) {
    using Option = CommonUiUtil::DialogOption;
    if (state.isLoggedOut || (answer.allowed && !CountsPlayTime())) return;
    Block();
    if (answer.allowed) {
        CommonUiUtil::ShowNewDialogWindow(ShowLoadingTransformParent.Get(), Texts::Tips(), DescribeAllowance(answer),
                                          {Text("realname/confirm", "确定"), &Unblock}, {"", &Unblock},
                                          Option::OnlyAgreeBtn);
        return;
    }

    const auto verifyAgain = [] {
        Unblock();
        OfferVerification("Tips修改");
    };
    // Copies the flag, since the button is pressed after this method has returned.
    const auto leave = [quitsOnExit] {
        if (quitsOnExit)
            CommonUiUtil::OnApplicationQuit();
        else
            CADPAEvent();
        Unblock();
    };
    const std::string leaveText =
        RealNameConfig::GetConfig().QuitsAtLimit() ? Texts::ExitGame() : Text("realname/i_know", "我知道了");
    // Without a change left, only the leave button appears, as verifying again would lead nowhere.
    CommonUiUtil::ShowNewDialogWindow(
        ShowLoadingTransformParent.Get(), Text("realname/cadpa_no_play_title", "系统提示"), answer.message,
        {Texts::VerifyAgain(), verifyAgain}, {leaveText, leave},
        PlayerBirthNameData::CanChangeRealName() ? Option::Both : Option::OnlyDisAgreeBtn);
}

// Sets plain switches, not counters, so a single Unblock resets them however often Block was
// called.
void EasyRealNameAgent::Block() {
    NeedCheckFakeTime = false;
    state.isNeedDelayResume = true;
    PauseLogic();
}

void EasyRealNameAgent::Unblock() {
    // Cleared before ResumeLogic, while the check for fake time comes back only after it.
    state.isNeedDelayResume = false;
    ResumeLogic();
    NeedCheckFakeTime = true;
}

// In own mode the player gets the form, or a toast if no change is left. Otherwise the channel's
// window opens if the rules allow it, and a toast points to the channel if not.
void EasyRealNameAgent::OfferVerification(const std::string& calledFrom) {
    const RealNameConfig& rules = RealNameConfig::GetConfig();
    if (rules.IsOwnMode() && PlayerBirthNameData::CanChangeRealName())
        RealNameUiUtil::ShowRealNameWindow(calledFrom);
    else if (rules.IsOwnMode())
        ShowToast(Texts::NoChangeLeft());
    else if (rules.CanChannelPullRealNameWindow)
        Wrapper::RealNameWrapper::GetWrapper().RequesetChannelRealName();
    else
        ShowToast(Texts::VerifyAtChannel());
}

void EasyRealNameAgent::AdditionGotoSceneOrQuit() {
    const std::string scene = RealNameConfig::GetConfig().AdditionGotoSceneName;
    // An empty scene name means that the game quits.
    if (scene.empty())
        CommonUiUtil::OnApplicationQuit();
    else
        CommonUiUtil::OnOpenScene(scene);
}

} // namespace Quorlimend::RealName
