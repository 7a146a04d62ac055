// How the agent submits an identity, fetches the server's record, and waits for a pending verification.

#include <algorithm>

#include "engine/tasks/Timer.h"
#include "service/common/CommonUiUtil.h"
#include "service/common/CommonWrapper.h"
#include "service/realname/RealNameLog.h"
#include "service/realname/RealNameSundry.h"
#include "service/realname/RealNameText.h"
#include "service/realname/agent/EasyRealNameAgent.h"
#include "service/realname/agent/LoadingIndicator.h"
#include "service/realname/agent/RealNameUiUtil.h"
#include "service/realname/agent/RealNameWrapper.h"
#include "service/realname/records/PlayTimePurchaseData.h"
#include "service/realname/rules/RealNameConfig.h"
#include "service/realname/server/RealNameApi.h"
#include "service/realname/strategies/RealNameVerifyStrategy.h"

namespace Quorlimend::RealName {

using Common::CommonWrapper;
using Net::Err;
using Quorlimend::UI::CommonUiUtil;
using UI::RealNameUiUtil;
using Zorvan::Task;

namespace {

std::string WithoutLineBreaks(std::string text) {
    // The pair goes first. If "\n" were removed before it, the "\r" of each pair would stay in the
    // text.
    return Zorvan::Replace(Zorvan::Replace(std::move(text), "\r\n", ""), "\n", "");
}

Outcome LeftToChannel() {
    return Outcome::Failure(Text("realname/try_open_channel_realname_window", "尝试打开渠道实名界面"));
}

/// Returns the reason why the details can't be checked at all, or std::nullopt if they can be checked.
std::optional<std::string> FindObstacle(const std::string& name, const std::string& personId) {
    // The local ways of checking work offline, so the connection matters only for ServerCheck. The
    // tests run in order and the first obstacle found is the one the player reads.
    const bool needsNetwork = RealNameConfig::GetConfig().RealNameVerifyType == RealNameVerifyType::ServerCheck;
    if (needsNetwork && !CommonWrapper::GetWrapper().IsNetworkReachability())
        return Text("realname/open_net", "请先连接互联网再进行操作");
    if (RealNameSundry::IsBlank(name))
        return Text("realname/set_real_name_fail_empty_name", "设置实名失败：请填写有效的姓名。");
    if (RealNameSundry::IsBlank(personId))
        return Text("realname/set_real_name_fail_empty_id", "设置实名失败：请填写有效的证件信息。");
    return {};
}

/// Shows a dialog with the buttons holdBack and goOn. Returns true if the player presses goOn. If the dialog disappears
/// without an answer, the task is cancelled.
Task<bool> AskWhetherToGoOn(const std::string& content, const std::string& holdBack, const std::string& goOn) {
    // Both buttons hold a copy of the completion, so it lives on after this function has returned
    // its task.
    const Zorvan::Completion<bool> answer;
    CommonUiUtil::ShowNewDialogWindow(EasyRealNameAgent::ShowLoadingTransformParent.Get(), Texts::Tips(), content,
                                      {holdBack, [answer] { answer.SetResult(false); }},
                                      {goOn, [answer] { answer.SetResult(true); }}, CommonUiUtil::DialogOption::Both);
    return UnlessReset(answer.GetTask());
}

Task<bool> AskWhetherToSubmitAgain() {
    return AskWhetherToGoOn(
        Text("realname/pending_rename_confirm", "当前正在实名中，建议耐心等待实名结果，确定要重新实名吗？"),
        Text("realname/wait_result", "等待结果"), Texts::VerifyAgain());
}

Task<bool> WarnMinor() {
    LogLine("{0}", Text("realname/children_verify_warn_content", ""));
    // This text opens a color tag that is closed by whatever is appended, either the payment bands
    // or the sentence that forbids payment. A new ending has to close it too.
    const std::string hours = "\r\n实名信息一经填写不能修改，请确认填写的信息无误\r\n"
                              "按照相关规定，未成年人游玩限制如下：\r\n"
                              "<color=#fecd1a>只能在周五、周六、周日和法定节假日的20时至21时进行游戏\r\n"
                              "其他时段不可进行游戏\r\n";
    const std::string bands = "未满8周岁的用户不可进行游戏充值\r\n"
                              "8-15岁，单次充值限额50元，每月限额200元\r\n"
                              "16-17岁，单次充值限额100元，每月限额400元</color>\r\n";
    const std::string content =
        RealNameConfig::GetConfig().CanChildrenPay
            ? Text("realname/children_verify_warn_content", hours + bands)
            : Text("realname/children_verify_warn_content_cannot_pay", hours + "不可进行游戏充值</color>\r\n");
    // The order of the labels decides the answer: the first button sends the player back to the
    // form and gives false, the second confirms and gives true.
    return AskWhetherToGoOn(content, Text("realname/children_verify_warn_cancel", "重新填写"),
                            Text("realname/children_verify_warn_confirm", "确定"));
}

std::string ExplainRefusal(Err code) {
    switch (code) {
    case Err::Operate_too_often:
        return Text("realname/set_real_name_Operate_too_often", "设置实名失败：操作频繁，请稍后重试。");
    case Err::Invalid: return Text("realname/set_real_name_fail_invalid", "设置实名失败：请使用有效的身份证信息。");
    case Err::Change_times_max:
        return Text("realname/set_real_name_fail_Change_times_max", "设置实名失败：更改次数已达上限。");
    // This code means that the check is still running. It reaches this point when AwaitPending has
    // ended without a verdict.
    case Err::Net_err_try_again: return Text("realname/set_real_name_fail_pending", "实名认证中");
    case Err::NRIC_not_match:
        return Text("realname/set_real_name_NRIC_not_match", "设置实名失败：请使用有效的身份证信息。");
    case Err::ThirdParty_err:
        return Text("realname/set_real_name_fail_third_party_err", "设置实名失败：第三方服务异常，请稍后重试。");
    default: return Texts::NotVerified();
    }
}

Outcome AskChannelForIdentity() {
    Wrapper::RealNameWrapper& provider = Wrapper::RealNameWrapper::GetWrapper();
    if (provider.IsHasChannelRealNameData)
        return Outcome::Success(Text("realname/already_get_channel_realname", "已经获取渠道实名信息"));
    // The identity comes later through an event, so this call reports a failure. Once the event
    // has set IsHasChannelRealNameData, the same call reports success.
    provider.RequesetChannelRealName();
    return Outcome::Failure(Text("realname/getting_channel_realname", "正在获取渠道实名信息"));
}

} // namespace

std::string FetchResult::ToString() const {
    // Masked is printed here so that the date of birth doesn't reach the log.
    return Zorvan::Format("({0}, {1}, {2}, {3})", Zorvan::NameOf(accountFrom), BoolText(ok),
                          PlayerBirthNameData::Masked, remainModifyTimes);
}

// Runs the whole submission: it cleans the input, lets the channel or ConfirmAndVerify decide, and
// then tells handlers and player. If the dialog disappears or the player changes meanwhile, it
// returns without any event or toast.
Task<Outcome> EasyRealNameAgent::VerifyRealNameInfo(std::string name, std::string personId, IdentifyType identifyType) {
    name = WithoutLineBreaks(std::move(name));
    personId = WithoutLineBreaks(std::move(personId));
    const Login login;
    // Both values must be read before the check, because a successful one overwrites the record.
    // They later tell a first verification from a change of identity.
    const bool wasVerified = PlayerBirthNameData::IsVerified();
    const std::int32_t ageBefore = PlayerBirthNameData::RealAge();

    Outcome result = Outcome::Failure(Texts::NotVerified());
    if (RealNameConfig::GetConfig().IsChannelMode()) {
        ShowVerification();
        result = LeftToChannel();
    } else if (RealNameConfig::GetConfig().IsOwnMode()) {
        try {
            result = co_await ConfirmAndVerify(name, personId, identifyType);
        } catch (const Zorvan::TaskCancelled&) {
            // The dialog has disappeared, so there is nobody to tell the result.
            co_return result;
        } catch (...) {
            // Other exceptions leave the failure that result was set to at the start, so handlers
            // and the player still hear of it below.
            LogFault("VerifyRealNameInfo Get Err:{0}", CaughtText());
        }
    }
    if (!login.IsCurrent()) co_return result;

    if (!wasVerified && ReportsPlayTime()) ReportPlayedTime();
    const VerifyResult verified{result.ok, result.message, name, personId, identifyType};
    // Raised for failures as well, so handlers must look at the outcome before they give anything
    // to the player.
    RaiseGuarded("VerifyRealNameResultEvent GiveAwardEvent", VerifyRealNameResultEvent, verified);
    ShowToast(result.message);
    if (!result.ok) co_return result;

    const std::int32_t age = PlayerBirthNameData::RealAge();
    // A first verification doesn't raise this event, since there was no identity to change.
    if (wasVerified) RaiseGuarded("ChangeRealNameEvent", ChangeRealNameEvent, ageBefore, age);
    // Makes the present the new reference for IsFakeTime, so a player who was stopped for a wrong
    // clock isn't stopped again for the same reason.
    SetLastLocalTime(RealNameSundry::GetNow());
    FlushPreferences();
    if (PlayerBirthNameData::IsAdult()) PlayTimePurchaseData::CutOffTime();
    // The stored age can only rise. With 16 stored, a new age of 18 gives 18, while a new age of
    // 12 leaves 16.
    PlayerBirthNameData::SetMaxCacheAge(std::max(PlayerBirthNameData::GetMaxCacheAge(), age));
    co_return result;
}

// The strings are taken by value because the dialogs suspend this coroutine, and references could
// outlive the caller's strings by then.
Task<Outcome> EasyRealNameAgent::ConfirmAndVerify(std::string name, std::string personId, IdentifyType identifyType) {
    if (const auto obstacle = FindObstacle(name, personId)) co_return Outcome::Failure(*obstacle);
    const Login login;
    if (PlayerBirthNameData::IsPending()) {
        const bool submitsAgain = co_await AskWhetherToSubmitAgain();
        // A player who prefers to wait submits nothing. The server is asked for the state of the
        // earlier submission instead.
        if (!submitsAgain) co_return co_await WaitForVerdict();
    }
    if (IsChild(name, personId, identifyType)) {
        const bool isSure = co_await WarnMinor();
        if (!isSure) co_return Outcome::Failure(Text("realname/set_real_name_agin", "请重新输入实名信息"));
    }
    // The dialogs can stay open for long. If another player has logged in meanwhile, the details
    // must not be submitted for that player.
    if (!login.IsCurrent()) co_return Outcome::Failure(Texts::NotVerified());
    co_return co_await BehindLoadingIndicator(RealNameVerifyStrategy().VerifyRealName(name, personId, identifyType));
}

Task<Outcome> EasyRealNameAgent::WaitForVerdict() {
    const Login login;
    co_await GetRealNameInfo(nullptr, true);
    if (login.IsCurrent() && !PlayerBirthNameData::IsPending()) RealNameUiUtil::HideRealNameWindow();
    // A failure even if the verdict has just arrived, because the details typed this time were not
    // submitted. The record shows the actual state.
    co_return Outcome::Failure(Text("realname/waiting_result", "等待实名结果返回中。"));
}

// Sends the details to the server and stores the answer in data. A reply with a date of birth
// settles the matter at once. A pending reply starts the wait in AwaitPending, and other codes
// become an explanation for the player.
Task<Outcome> EasyRealNameAgent::SetQuorlimendRealNameInfo(std::string name, std::string personId, Account account,
                                                           Record data, bool isForce, ErrorCallback expCallback) {
    if (RealNameConfig::GetConfig().IsChannelMode()) {
        ShowVerification();
        co_return LeftToChannel();
    }
    if (!RealNameConfig::GetConfig().IsOwnMode()) co_return Outcome::Failure();

    const Login login;
    // Held from before the first wait, so the marks below go to the account that submitted, even
    // if the player switches.
    const Record own = PlayerBirthNameData::GetData();
    co_await Connect();
    const IdentityReply reply =
        co_await RealNameApi::GetInstance().SetRealNameInfo(name, personId, account.id, isForce, expCallback);

    if (reply.HasBirth()) {
        TakeFromServer(*data, reply);
        // TakeFromServer doesn't touch PendingData, so an earlier wait has to be ended here.
        // Otherwise SolvePending would go on asking.
        data->PendingData = {};
        PlayerBirthNameData::Save();
        if (login.IsCurrent()) SolveCopy();
        co_return Outcome::Success(Texts::Verified());
    }
    if (reply.code == Err::Change_times_max) {
        own->RemainModifyTimes = reply.remainModifyTimes;
        PlayerBirthNameData::Save();
        // Having used up the changes suggests that the server already holds an identity, so an
        // unverified player gets that record fetched.
        if (login.IsCurrent() && !own->GetIsVerified()) co_await GetRealNameInfo(expCallback);
        if (login.IsCurrent()) RealNameUiUtil::HideRealNameWindow();
    } else if (reply.code == Err::Net_err_try_again) {
        const std::int64_t now = RealNameSundry::GetUnixNow();
        // TakeFromServer changes this hash only for a reply that isn't pending. Comparing it after
        // the wait shows whether the new details were accepted: 17 before and 42 after is a
        // success, while 17 both times means that the earlier identity still stands.
        const std::optional<std::uint32_t> confirmedBefore = own->ConfirmedNetHash;
        // Both times are set to now, so SolvePending leaves a full interval before it asks on its
        // own.
        own->PendingData = {true, now, now};
        PlayerBirthNameData::Save();
        if (login.IsCurrent()) co_await AwaitPending(account, data);
        // If the check is still pending after the wait, control falls through to ExplainRefusal,
        // which reports that verification is in progress.
        if (!own->PendingData.isPending) {
            if (own->ConfirmedNetHash != confirmedBefore) co_return Outcome::Success(Texts::Verified());
            co_return Outcome::Failure(own->GetIsVerified() ? Texts::DetailsStay() : Texts::NotVerified());
        }
    }
    co_return Outcome::Failure(ExplainRefusal(reply.code));
}

// Pauses the logic and gives the server one pendingWait before asking. The fetch then gets at most
// another pendingWait, so the player waits for about twice that time. The caller reads the verdict
// from the record, not from this task.
Task<> EasyRealNameAgent::AwaitPending(Account account, Record data) {
    const Login login;
    try {
        EnterPendingEvent();
    } catch (...) {
        // A failing handler must not end the wait, or the submitted details would get no follow-up
        // here.
        LogFault("EnterPendingEvent Err {0}", CaughtText());
    }
    PauseLogic();
    const Task<> respite = Zorvan::Delay(pendingWait);
    co_await UnlessReset(respite);
    if (!login.IsCurrent()) co_return;

    const Task<Outcome> fetch = GetRealNameInfo(account, data, nullptr, false);
    const Task<> timeout = Zorvan::Delay(pendingWait);
    // If the timeout comes first, the fetch isn't used any further here. The record stays pending,
    // and SolvePending asks again from Update once the logic goes on.
    co_await UnlessReset(Zorvan::Race(fetch, timeout));
    if (!login.IsCurrent()) co_return;
    ResumeLogic();
    RealNameUiUtil::HideRealNameWindow();
}

void EasyRealNameAgent::TakeFromServer(PlayerBirthNameData& data, const IdentityReply& reply) {
    data.Name = reply.name;
    data.BirthUnix = reply.birthUnix;
    data.RealNameNetHash = reply.personHash;
    data.RemainModifyTimes = reply.remainModifyTimes;
    // The record now comes from the server itself, even if it was copied from another record
    // before.
    data.IsCopy = false;
    data.DataFrom = DataFrom::QuorlimendServer;
    data.OriginUnix = RealNameSundry::GetUnixNow();
    // A pending reply is provisional. Storing its hash would make the later verdict look like an
    // unchanged identity.
    if (!reply.isPending) data.ConfirmedNetHash = reply.personHash;
}

Task<Outcome> EasyRealNameAgent::GetRealNameInfo(ErrorCallback expCallback, bool isShowMsg) {
    return GetRealNameInfo(RealNameSundry::GetAccountId(), PlayerBirthNameData::GetData(), std::move(expCallback),
                           isShowMsg);
}

Task<Outcome> EasyRealNameAgent::GetDeviceRealNameInfo(ErrorCallback expCallback, bool isShowMsg) {
    // The device is looked up like an account, with an id made from the channel name and the
    // device id.
    return GetRealNameInfo({AccountFrom::DeviceId, CommonWrapper::GetWrapper().GetChannelName_DeviceId()},
                           PlayerBirthNameData::GetDeviceRealNameData(), std::move(expCallback), isShowMsg);
}

Task<Outcome> EasyRealNameAgent::GetRealNameInfo(Account account, Record data, ErrorCallback expCallback,
                                                 bool isShowMsg) {
    const Task<FetchResult> fetch = FetchAndAnnounce(account, data, expCallback, isShowMsg);
    const FetchResult fetched = co_await fetch;
    co_return Outcome{fetched.ok, fetched.message};
}

// Common path of the fetches for account and device. It asks the channel or the server, depending
// on the mode, and announces the result through GetRealNameEvent, for failures too. The event is
// raised even if the player has changed, while the toast is not shown then.
Task<FetchResult> EasyRealNameAgent::FetchAndAnnounce(Account account, Record data, ErrorCallback expCallback,
                                                      bool isShowMsg) {
    const Login login;
    FetchResult fetched{account.from, account.id};
    Outcome result;
    if (RealNameConfig::GetConfig().IsChannelMode()) {
        result = AskChannelForIdentity();
    } else if (RealNameConfig::GetConfig().IsOwnMode()) {
        Task<IdentityReply> request = FetchRecord(account, data, expCallback);
        if (isShowMsg) request = BehindLoadingIndicator(request);
        const IdentityReply reply = co_await request;
        // Not the same as ok. Not_found is a valid answer that there is no identity, so
        // RefreshLocalCache accepts the emptied record. After other errors it restores the old
        // one.
        fetched.isAnswered = reply.code == Err::Success || reply.code == Err::Not_found;
        result = Outcome::Failure(Text("realname/get_real_name_fail", "获取实名失败"));
        // A pending reply counts as a success even without a date of birth, since the server knows
        // of the submission.
        if (reply.HasBirth() || reply.isPending) {
            result = Outcome::Success(Text("realname/get_real_name_success", "获取实名成功"));
            // Read from the record and not from the reply, because FetchRecord may have kept the
            // date that the player typed.
            fetched.birthUnix = data->BirthUnix;
            fetched.remainModifyTimes = reply.remainModifyTimes;
        }
    }
    if (isShowMsg && login.IsCurrent()) ShowToast(result.message);
    fetched.ok = result.ok;
    fetched.message = result.message;
    RaiseGuarded("GetRealNameEvent", GetRealNameEvent, fetched);
    co_return fetched;
}

Task<IdentityReply> EasyRealNameAgent::FetchRecord(Account account, Record data, ErrorCallback expCallback) {
    const Login login;
    co_await Connect();
    const IdentityReply reply = co_await RealNameApi::GetInstance().GetRealNameInfo(account.id, expCallback);
    LogLine("GetRealNameInfo {0}", reply.ToString());

    // Read now, because the mark is overwritten below and the messages depend on the change from
    // pending to settled.
    const bool wasPending = data->PendingData.isPending;
    if (reply.HasBirth() || reply.isPending) {
        // A date that the player has typed is replaced only if the server's check has passed.
        const bool isUnchanged = wasPending && !reply.isPending && data->ConfirmedNetHash == reply.personHash;
        // Take a typed record that was pending, with ConfirmedNetHash 17. A settled reply with
        // hash 17 repeats the earlier identity, so the typed date stays. A settled reply with hash
        // 42 is the verdict on the new details and replaces it. While the reply is still pending,
        // the typed date stays in either case.
        const bool keepsTyped = data->IsTyped() && (reply.isPending || isUnchanged);
        if (reply.HasBirth() && !keepsTyped) TakeFromServer(*data, reply);
        data->PendingData.isPending = reply.isPending;
        // Restarts the interval of SolvePending, no matter which caller made this fetch.
        data->PendingData.lastRequestUnix = RealNameSundry::GetUnixNow();
        PlayerBirthNameData::Save();
        if (wasPending && !reply.isPending && login.IsCurrent()) {
            ShowToast(isUnchanged ? Texts::DetailsStay() : Text("realname/pending_suc", "实名中信息认证成功"));
            // The verdict can arrive through any fetch, so the pause that AwaitPending began is
            // ended here as well.
            ResumeLogic();
        }
    } else if (wasPending && (reply.code == Err::Not_found || reply.code == Err::Success)) {
        // A successful reply without a date of birth verifies nobody, either.
        const bool keepsTyped = data->IsTyped();
        // A typed identity has its own basis and loses only the pending mark. Any other record
        // rested on the submission that failed, so it is emptied.
        if (keepsTyped)
            data->PendingData = {};
        else
            data->ClearData();
        PlayerBirthNameData::Save();
        if (login.IsCurrent())
            ShowToast(keepsTyped ? Texts::DetailsStay()
                                 : Text("realname/pending_fail_rename", "实名中信息认证失败，请重新进行实名认证。"));
    }
    // Replies with other codes change nothing in the record. A pending check stays pending and is
    // asked for again later.
    co_return reply;
}

} // namespace Quorlimend::RealName
