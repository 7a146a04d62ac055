// How the agent keeps the identity records of account, device, server and channel in step.

#include "service/common/CommonWrapper.h"
#include "service/realname/RealNameLog.h"
#include "service/realname/RealNameSundry.h"
#include "service/realname/RealNameText.h"
#include "service/realname/ResetWatch.h"
#include "service/realname/agent/EasyRealNameAgent.h"
#include "service/realname/agent/RealNameUiUtil.h"
#include "service/realname/agent/RealNameWrapper.h"
#include "service/realname/records/PlayTimePurchaseData.h"
#include "service/realname/rules/RealNameConfig.h"
#include "service/realname/server/RealNameApi.h"

namespace Quorlimend::RealName {

using Common::CommonWrapper;
using UI::RealNameUiUtil;
using Wrapper::RealNameWrapper;
using Zorvan::Task;

namespace {

// Guards each path that copies an identity between account and device. Without a login to the
// game's own account there is no account record to pair with the device, so the answer is false.
bool MayCopyRecords() {
    const RealNameConfig& rules = RealNameConfig::GetConfig();
    return rules.IsOwnMode() && rules.IsOpenRealNameTotalFunction && !rules.LimitRealNameDataCopy &&
           RealNameWrapper::GetWrapper().QuorlimendAccountHasLogin();
}

// Takes over the person and the age of the data, but leaves DataFrom, PendingData,
// RemainModifyTimes and the hashes of the target as they were. Since OriginUnix is copied too,
// HasGrownOld judges the copy by the date of its source, not by the moment of copying.
void CopyIdentity(const PlayerBirthNameData& from, PlayerBirthNameData& to) {
    to.Name = from.Name;
    to.BirthUnix = from.BirthUnix;
    to.OriginUnix = from.OriginUnix;
    to.IsCopy = true;
    PlayerBirthNameData::Save();
}

std::string MaskedAccountId() { return RealNameApi::GetAccountIdOrDeviceIdHash(RealNameSundry::GetAccountId().id); }

std::string MaskedDeviceId() {
    return RealNameApi::GetAccountIdOrDeviceIdHash(PlayerBirthNameData::GetDeviceRealNameDataKey());
}

/// Logs the records of the account and the device. In the format, {0} and {1} are their masked ids, and {2} and {3} the
/// records.
void LogBothRecords(std::string_view format) {
    LogLine(format, MaskedAccountId(), MaskedDeviceId(), PlayerBirthNameData::GetData()->ToString(),
            PlayerBirthNameData::GetDeviceRealNameData()->ToString());
}

/// Fetches an identity record. Does nothing if the record is verified and the current player is an adult.
Task<Outcome> FetchUnlessSettled(const char* label, const PlayerBirthNameData& record,
                                 Task<Outcome> (*fetch)(EasyRealNameAgent::ErrorCallback, bool)) {
    // IsAdult asks about the current player, not about the record passed in. A verified device
    // record is therefore still fetched while the current player is a minor.
    const bool isVerified = record.GetIsVerified(), isAdult = PlayerBirthNameData::IsAdult();
    // A skipped fetch counts as a success, so DealDeviceAndAccountRealName goes on to SolveCopy as
    // if the server had confirmed the record.
    if (isVerified && isAdult) return Task<Outcome>::FromResult(Outcome::Success());
    LogLine("{0} {1},是否验证过{2} 当前是否是成年人{3}", label, record.ToString(), BoolText(isVerified),
            BoolText(isAdult));
    return fetch(nullptr, false);
}

bool CanRefreshRecords() {
    return RealNameConfig::GetConfig().IsOwnMode() && CommonWrapper::GetWrapper().IsNetworkReachability();
}

bool HasGrownOld(const PlayerBirthNameData& record) {
    const RealNameConfig::CacheLimit cache = RealNameConfig::GetConfig().LimitPlayerBirthDataMaxCache;
    // The 64-bit factor keeps the product from overflowing 32 bits. With maxCacheDays at 30,
    // records from more than 2,592,000 seconds ago are old. An OriginUnix of 0 means that no date
    // is known, and such a record is never treated as old.
    const std::int64_t oldestKept = RealNameSundry::GetUnixNow() - cache.maxCacheDays * std::int64_t{86'400};
    return cache.limit && record.OriginUnix != 0 && record.OriginUnix < oldestKept;
}

} // namespace

Task<> EasyRealNameAgent::CheckRealName() {
    const RealNameConfig& rules = RealNameConfig::GetConfig();
    // The channel answers later through an event, so this branch doesn't wait. In own mode the
    // check is awaited, so that the logic normally begins with the server's answer in place.
    if (WaitsForChannel() && rules.NeedRequestRealNameOnInit)
        RealNameWrapper::GetWrapper().RequesetChannelRealName();
    else if (rules.IsOwnMode() && rules.IsOpenRealNameTotalFunction && !PlayerBirthNameData::IsAdult())
        co_await CheckOwnRecord();

    CheckNeedGetServerTime().Forget();
    CheckCADPALimit(Outcome::Success(), true);
    BeginLogic();
}

Task<> EasyRealNameAgent::CheckOwnRecord() {
    const Login login;
    const Record record = PlayerBirthNameData::GetData();
    // The fetch writes into the live record, so the comparison below needs a separate copy of the
    // earlier values.
    const Record stored = record->Clone();
    // Handed down to the server request, so that an error there can begin the logic without
    // waiting for the rest of the check.
    const ErrorCallback beginAnyway = [](std::exception_ptr) { BeginLogic(); };
    co_await GetRealNameInfo(beginAnyway);
    // If the verification was pending, the server's decision counts, whatever it is.
    const bool wasPending = stored->PendingData.isPending;
    // A smaller BirthUnix means an older person. If the verified record said 631152000 (1990) and
    // the server now says 946684800 (2000), the earlier record is put back, so a settled identity
    // doesn't become younger through a refresh.
    if (!wasPending && stored->GetIsVerified() && stored->BirthUnix < record->BirthUnix) {
        stored->CopyTo(*record);
        PlayerBirthNameData::Save();
    }

    if (login.IsCurrent() && RealNameWrapper::GetWrapper().QuorlimendAccountHasLogin() && !record->GetIsVerified()) {
        // A device record that is already adult needs no fetch before it is offered to the
        // account.
        if (!PlayerBirthNameData::GetDeviceRealNameData()->GetIsAdult()) co_await GetDeviceRealNameInfo();
        if (login.IsCurrent()) co_await TrySolveDeviceRealName2Account();
    }
    if (login.IsCurrent()) co_await GetHistoryPlayTimePurchaseData();
}

Task<> EasyRealNameAgent::DealDeviceAndAccountRealName() {
    if (!MayCopyRecords()) co_return;
    // Taken before the first wait. If the player changes during a wait, IsCurrent turns false and
    // the remaining steps, which would work on another player's records, are skipped.
    const Login login;
    const Task<Outcome> account = FetchUnlessSettled("获取账号实名", *PlayerBirthNameData::GetData(), &GetRealNameInfo);
    const Task<Outcome> device =
        FetchUnlessSettled("获取设备实名", *PlayerBirthNameData::GetDeviceRealNameData(), &GetDeviceRealNameInfo);
    const Outcome accountOutcome = co_await account;
    // Awaited so that the device record is up to date before the copying below. Its outcome
    // doesn't matter, because the record itself shows whether the device is verified.
    co_await device;
    if (!login.IsCurrent()) co_return;
    LogBothRecords("{0}账号实名{2}\n{1}设备实名{3}");

    // With an account identity, the two records are compared by age. Without one, the device
    // record is the fallback.
    if (accountOutcome.ok) {
        RealNameUiUtil::HideRealNameWindow();
        SolveCopy();
    } else {
        co_await TrySolveDeviceRealName2Account();
    }
    if (login.IsCurrent()) co_await GetHistoryPlayTimePurchaseData();
}

void EasyRealNameAgent::SolveCopy() {
    if (!MayCopyRecords()) return;
    const Record account = PlayerBirthNameData::GetData(), device = PlayerBirthNameData::GetDeviceRealNameData();
    // The older person wins. With the account born in 1990 and the device record in 2000, the
    // account's date is smaller and the device is overwritten. In the opposite case the account
    // changes only if IsSolveDeviceWithAccountCopy is set. Equal dates on a verified device copy
    // nothing.
    if (!device->GetIsVerified() || account->BirthUnix < device->BirthUnix) {
        LogLine("实名年龄：账号比设备大，覆盖设备实名制信息");
        CopyIdentity(*account, *device);
    } else if (device->BirthUnix < account->BirthUnix && RealNameConfig::GetConfig().IsSolveDeviceWithAccountCopy) {
        LogLine("实名年龄：设备比账号大，覆盖账号实名制信息");
        CopyIdentity(*device, *account);
    }
}

// Gives the account the identity of the device. A settled record from the server is transferred by
// the server, and a locally verified one is copied here. A pending server record or one from the
// channel is left alone.
Task<> EasyRealNameAgent::TrySolveDeviceRealName2Account() {
    if (!MayCopyRecords()) co_return;
    const Record device = PlayerBirthNameData::GetDeviceRealNameData();
    if (!device->GetIsVerified()) co_return;

    if (device->DataFrom == DataFrom::QuorlimendServer && !device->PendingData.isPending) {
        // Computed before the wait, so that the log names the account that was current when the
        // request began, even if the player switches meanwhile.
        const std::string accountId = MaskedAccountId();
        const Outcome copied =
            co_await SetRealNameInfoByAccountIdOrDeviceId(PlayerBirthNameData::GetDeviceRealNameDataKey(), nullptr);
        LogLine("提交设备{0}实名信息{1}到霁岚账号{2}\n结果({3}, {4})", MaskedDeviceId(), device->ToString(), accountId,
                BoolText(copied.ok), copied.message);
    } else if (device->DataFrom == DataFrom::Local) {
        LogLine("实名年龄：没有账号实名，有本地验证的账号实名，覆盖账号实名制信息");
        CopyIdentity(*device, *PlayerBirthNameData::GetData());
    }
}

Task<Outcome> EasyRealNameAgent::SetRealNameInfoByAccountIdOrDeviceId(std::string fromId, ErrorCallback expCallback) {
    return SetRealNameInfoByAccountIdOrDeviceId(std::move(fromId), PlayerBirthNameData::GetData(),
                                                std::move(expCallback));
}

Task<Outcome> EasyRealNameAgent::SetRealNameInfoByAccountIdOrDeviceId(std::string fromId, Record data,
                                                                      ErrorCallback expCallback) {
    const Login login;
    // Read before Connect suspends, so that the request still targets the account that was current
    // at the call.
    const std::string toId = RealNameSundry::GetAccountId().id;
    co_await Connect();
    const IdentityReply reply =
        co_await RealNameApi::GetInstance().SetRealNameInfoByAccountIdOrDeviceId(fromId, toId, expCallback);

    Outcome result = Outcome::Failure(Texts::NotVerified());
    // Without a date of birth in the reply, the record stays untouched and the result is a
    // failure.
    if (reply.HasBirth()) {
        TakeFromServer(*data, reply);
        PlayerBirthNameData::Save();
        result = Outcome::Success(Texts::Verified());
    }
    if (login.IsCurrent()) ShowToast(result.message);
    co_return result;
}

Task<> EasyRealNameAgent::RefreshLocalCache() {
    const Record record = PlayerBirthNameData::GetData();
    // Only old records of adults are refreshed, and only while the server can be reached, because
    // the refresh empties the record first.
    if (!HasGrownOld(*record) || !record->GetIsAdult() || !CanRefreshRecords()) co_return;
    const Login login;
    // Copied before OriginUnix changes below. Restoring this copy also restores the old date, so
    // HasGrownOld is true again next time.
    const PlayerBirthNameData stored = *record;
    record->OriginUnix = RealNameSundry::GetUnixNow();
    LogBothRecords("RefreshLocalCache before {0} {1} {2} {3}");

    record->ClearData();
    PlayerBirthNameData::Save();
    // The record is empty until the answer arrives. The pause makes Update return before CanPlay,
    // so an adult isn't judged by the empty record.
    PauseLogic();
    const Task<FetchResult> fetch = FetchAndAnnounce(RealNameSundry::GetAccountId(), record, nullptr, false);
    // Race does not throw, so the agent continues even if the fetch fails.
    co_await UnlessReset(Zorvan::Race(fetch));
    if (!fetch.IsDone() || !fetch.GetResult().isAnswered) {
        // Without an answer, the old record is kept, and the next start tries again.
        *record = stored;
        // The emptied record was saved before the fetch, so the restored one has to be saved as
        // well.
        PlayerBirthNameData::Save();
    }
    if (!login.IsCurrent()) co_return;
    ResumeLogic();
    co_await FetchDeviceAndCopy("RefreshLocalCache after {0} {1} {2} {3}");
}

// Unlike RefreshLocalCache, this checks neither the age of the data nor that of the player, and it
// keeps no copy to restore.
Task<> EasyRealNameAgent::ForceRefreshLocalCache() {
    if (!CanRefreshRecords()) co_return;
    const Login login;
    PlayerBirthNameData::GetData()->OriginUnix = RealNameSundry::GetUnixNow();
    LogBothRecords("ForceRefreshLocalCache {0} {1} {2} {3}");

    PlayerBirthNameData::Clear();
    PlayerBirthNameData::Save();
    co_await GetRealNameInfo();
    if (login.IsCurrent()) co_await FetchDeviceAndCopy("ForceRefreshLocalCache after {0} {1} {2} {3}");
}

Task<> EasyRealNameAgent::FetchDeviceAndCopy(const char* logFormat) {
    const Login login;
    // Accounts identified in another way skip the device fetch. SolveCopy checks for itself
    // whether copying is allowed.
    if (RealNameSundry::GetAccountId().from == AccountFrom::QuorlimendUid) co_await GetDeviceRealNameInfo();
    if (login.IsCurrent()) SolveCopy();
    LogBothRecords(logFormat);
}

void EasyRealNameAgent::OnAccountLoginSuccess(const std::string& uid) {
    // The id must be set first, because MayCopyRecords asks the wrapper whether somebody is logged
    // in.
    RealNameWrapper::GetWrapper().SetUid(uid);
    OnLogin();
    DealDeviceAndAccountRealName().Forget();
}

void EasyRealNameAgent::OnDownloadSuccess() { DealDeviceAndAccountRealName().Forget(); }

void EasyRealNameAgent::OnChannelLogin(const std::string& channelUid) {
    RealNameWrapper::GetWrapper().SetChannelUid(channelUid);
}

void EasyRealNameAgent::OnFetchChannelRealNameDataSuccess(bool isVerified, const std::string& getRealName,
                                                          std::int64_t birthUnix) {
    // Set even for an unverified user, since it records that an answer came. AskChannelForIdentity
    // then stops asking the channel again.
    RealNameWrapper::GetWrapper().IsHasChannelRealNameData = true;
    if (isVerified) {
        const Record record = PlayerBirthNameData::GetData();
        record->Name = getRealName;
        record->BirthUnix = birthUnix;
        record->DataFrom = DataFrom::Channel;
    } else {
        PlayerBirthNameData::Clear();
    }
    PlayerBirthNameData::Save();
    if (RealNameConfig::GetConfig().LimitsPlayTime()) GetHistoryPlayTimePurchaseData().Forget();
}

void EasyRealNameAgent::OnChannelVisitorAddition() {
    // One second more than the 3600 of an hour, so that the stored play time lies past the hour
    // and not exactly on it.
    constexpr std::int32_t moreThanAnHour = 3601;
    PlayTimePurchaseData::SetPlayTime(moreThanAnHour);
    RealNameUiUtil::ShowPlayAdditionWindow(Texts::VerifyToPlay());
}

void EasyRealNameAgent::OnChannelPlayedTime(std::int32_t playSeconds) {
    // Replaces the stored time instead of adding to it, since the channel reports the total for
    // the day.
    PlayTimePurchaseData::SetPlayTime(playSeconds);
}

} // namespace Quorlimend::RealName
