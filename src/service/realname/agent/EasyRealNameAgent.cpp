// How the EasyRealNameAgent starts, pauses and ends.

#include "service/realname/agent/EasyRealNameAgent.h"

#include <random>

#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "engine/storage/Files.h"
#include "engine/tasks/Timer.h"
#include "service/common/CommonConfig.h"
#include "service/common/CommonUiUtil.h"
#include "service/common/DataHelper.h"
#include "service/common/ServiceReset.h"
#include "service/common/TimeUtil.h"
#include "service/realname/RealNameLog.h"
#include "service/realname/ResetWatch.h"
#include "service/realname/agent/RealNameUiUtil.h"
#include "service/realname/agent/RealNameWrapper.h"
#include "service/realname/records/PlayTimePurchaseData.h"
#include "service/realname/rules/RealNameConfig.h"
#include "service/transport/BaseApi.h"

namespace Quorlimend::RealName {

using Base::BaseApi;
using Data::DataHelper;
using Utils::IPUtil;
using Utils::TimeUtil;
using Wrapper::RealNameWrapper;
using Zorvan::DateTime;
using Zorvan::Task;

EasyRealNameAgent::State EasyRealNameAgent::state;

ZORVAN_AT_START(Zorvan::ServiceReset::Add(&EasyRealNameAgent::ResetForTests));

namespace {

constexpr const char* LastLocalTimeKey = "_LastLocalTime";
constexpr const char* LastHeartTimeKey = "_LastHeartTime";

// A key that was never stored is read as 0 Unix seconds.
DateTime ReadStoredTime(const char* key) { return TimeUtil::ToDateTime(DataHelper::GetInstance().GetInt(key, 0)); }

void StoreTime(const char* key, DateTime time) {
    DataHelper::GetInstance().SetInt(key, static_cast<std::int32_t>(TimeUtil::Unix(time)));
}

/// Picks a random login server. Doesn't use the game's random generator, so that a run with the same seed stays the
/// same.
void PickLoginServer(const std::vector<std::string>& addresses) {
    // The list must not be empty, since size() - 1 would wrap around. FindIdentityServer checks
    // this before the call.
    std::random_device chance;
    const std::size_t picked = std::uniform_int_distribution<std::size_t>(0, addresses.size() - 1)(chance);
    const Utils::IP_Port server = IPUtil::ParseToIP_Port(addresses[picked]);
    LogLine("初始化登录服为 {0}", IPUtil::ToString(server));
    BaseApi::GetInstance().SetSvrData(BaseApi::ServerType::login, server);
}

/// Finds the address of the identity server: in the rules, or by asking the login server or the address service.
/// Returns whether the address was found.
Task<bool> FindIdentityServer() {
    constexpr auto sdk = BaseApi::ServerType::sdk;
    BaseApi& api = BaseApi::GetInstance();
    const Utils::IP_Port named = IPUtil::ParseToIP_Port(RealNameConfig::GetConfig().DefaultRealNameSvr);
    // A host or a port other than 0 is enough for the address in the rules to be used. The search
    // then ends without any request.
    if (!named.first.value_or("").empty() || named.second != 0) {
        api.SetSvrData(sdk, named);
        co_return true;
    }

    // Stays true if a login address was picked or is already known. Only a failed request for one
    // makes it false.
    bool hasLogin = true;
    const Common::CommonConfig& common = Common::CommonConfig::GetConfig();
    if (common.IsUseDefaultServerIP() && !common.GetDefaultLoginIPs().empty())
        PickLoginServer(common.GetDefaultLoginIPs());
    else if (api.GetLoginIP().empty())
        hasLogin = co_await UnlessReset(api.Init(BaseApi::ServerType::login, false));

    // The second argument is true at once if there is no login server. Otherwise the first attempt
    // passes false, and only the retry below passes true.
    bool isFound = co_await UnlessReset(api.Init(sdk, !hasLogin));
    if (!isFound) {
        LogLine("RealNameAgent init fix initLoginResult {0} initSdkResult{1}", BoolText(hasLogin), BoolText(isFound));
        LogLine("cannot get sdk from {0}:{1}", api.GetLoginIP(), api.GetLoginPort());
        isFound = co_await UnlessReset(api.Init(sdk, true));
    }
    LogLine("RealNameAgent init end initLoginResult {0} initSdkResult{1}", BoolText(hasLogin), BoolText(isFound));
    co_return isFound;
}

void LogStartFault() { LogFault("初始化报错{0}", CaughtText()); }

void PruneRecords() {
    // Identity records are pruned first, so that the keys collected below belong only to records
    // that remain.
    PlayerBirthNameData::RemoveOldData();
    // The key for play time is added separately, since under some rules no identity record has the same key.
    std::set<std::string> keys{PlayTimePurchaseData::GetDataKey()};
    for (const auto& [key, record] : PlayerBirthNameData::GetAllData()) keys.insert(key);
    PlayTimePurchaseData::RemoveOldData(keys);
}

} // namespace

// Lets Init race against startTimeout. If the timeout wins, the logic begins without the server's
// answer, while Init goes on running and can still update the records later.
Task<> EasyRealNameAgent::Start() {
    const Task<> init = Init();
    if (!init.IsFinished()) {
        const Task<> timeout = Zorvan::Delay(startTimeout);
        co_await UnlessReset(Zorvan::Race(init, timeout));
        if (!init.IsFinished()) BeginLogic();
    }
    RefreshChangeCount();
}

Task<> EasyRealNameAgent::Init() {
    // The requests of CheckAtStart call Init again. They must not wait for the task that is waiting for them.
    if (state._hasInitSvr) return Task<>::FromResult();
    // A run that is still in progress is shared. A run that ended before it set _hasInitSvr, for
    // example because the search threw an exception, is replaced by a new one.
    if (!state.firstInit || state.firstInit->IsFinished()) state.firstInit = RunFirstInit();
    return *state.firstInit;
}

Task<> EasyRealNameAgent::RunFirstInit() {
    try {
        LogLine("RealNameAgent init  start");
        const bool isFound = co_await FindIdentityServer();
        state.isServerMissing = !isFound;
        // Set even if no server was found. From then on Init returns at once, and it is Connect
        // that repeats the search, guided by isServerMissing.
        state._hasInitSvr = true;

        co_await CheckAtStart();

        const RealNameConfig& rules = RealNameConfig::GetConfig();
        // In channel mode, the player is known only after the channel has sent its data. Until
        // then, the form could be shown to somebody whom the channel has already verified. The
        // check comes after CheckAtStart for a similar reason: the record may just have been
        // fetched.
        const bool knowsPlayer = rules.IsOwnMode() || (rules.IsChannelMode() && !WaitsForChannel());
        const bool isFirstInit = std::exchange(state._isFirstInit, false);
        if (isFirstInit && rules.IsOpenRealNameTotalFunction && knowsPlayer && !PlayerBirthNameData::IsVerified())
            ShowVerification();
        // Reached once per start, because _hasInitSvr keeps later calls of Init from running this
        // method again. The handlers are therefore not added a second time. Events raised during
        // CheckAtStart don't reach them.
        Subscribe();
        PruneRecords();
    } catch (const Abandoned&) {
        // Must be passed on. The handler below would log a reset as a fault and let the task end
        // as if it had succeeded.
        throw;
    } catch (...) {
        LogStartFault();
    }
}

Task<> EasyRealNameAgent::CheckAtStart() {
    ZORVAN_ASSERT(state._hasInitSvr); // otherwise the requests below would wait for this check
    try {
        co_await CheckRealName();
        co_await RefreshLocalCache();
    } catch (const Abandoned&) {
        // The handler below would otherwise begin the logic in the state that ResetForTests has
        // just cleared.
        throw;
    } catch (...) {
        LogStartFault();
        // The limits have to apply even if the check failed. IsInit is already true if Start ran
        // into its timeout or the logic began before the fault, and then InitResultEvent isn't
        // raised again here.
        if (!IsInit()) BeginLogic();
    }
}

void EasyRealNameAgent::Subscribe() {
    RealNameWrapper::OnAccountLoginSuccess.Add(&OnAccountLoginSuccess);
    RealNameWrapper::OnDownloadSuccess.Add(&OnDownloadSuccess);
    RealNameWrapper::OnChannelLoginSuccess.Add(&OnChannelLogin);
    RealNameWrapper::OnFetchChannelRealNameDataSuccess.Add(&OnFetchChannelRealNameDataSuccess);
    RealNameWrapper::OnChannelVisitorAddition.Add(&OnChannelVisitorAddition);
    RealNameWrapper::OnChannelPlayedTime.Add(&OnChannelPlayedTime);
    EnterPendingEvent.Add(&SolveMaxPendingEvent);
    VerifyRealNameResultEvent.Add(&AfterVerifyRealNameResultEvent);
}

Task<> EasyRealNameAgent::Connect() {
    co_await Init();
    if (!state.isServerMissing) co_return;
    // Simultaneous callers share one search. A finished search is replaced, so each later request
    // tries again until a server is found.
    if (!state.rediscovery || state.rediscovery->IsFinished()) state.rediscovery = FindIdentityServer();
    // A copy, because state.rediscovery can be cleared or replaced while this method waits.
    const Task<bool> search = *state.rediscovery;
    const bool isFound = co_await search;
    state.isServerMissing = !isFound;
}

void EasyRealNameAgent::BeginLogic() {
    // Set before the event is raised, so that its handlers already see IsInit return true.
    state._startLogic = true;
    RunInitEvent();
}

void EasyRealNameAgent::RunInitEvent() { RaiseGuarded("StartLogicEvent", InitResultEvent); }

void EasyRealNameAgent::PauseLogic() {
    if (NeedUpdateLog) LogLine("实名制暂停逻辑");
    // The period of play time must end here, since OnApplicationPause does nothing while the logic
    // is paused.
    PlayTimePurchaseData::CutOffTime();
    state._isPauseLogic = true;
}

void EasyRealNameAgent::ResumeLogic() {
    if (NeedUpdateLog) LogLine("实名制继续逻辑");
    if (state.isNeedDelayResume || state.isLoggedOut) return;
    state._isPauseLogic = false;
    if (CountsPlayTime()) PlayTimePurchaseData::AddPlayTime();
}

void EasyRealNameAgent::OnLogout() {
    // Comes first, while the Uid is still that of the old player, so that the period that ends
    // here is counted for them.
    PauseLogic();
    state.isLoggedOut = true;
    // Makes Login::IsCurrent return false in tasks that still wait for a server, even after
    // OnLogin has cleared isLoggedOut for the next player.
    ++state.logoutCount;
    // A dialog left open by this player would otherwise keep ResumeLogic from ending the pause for
    // the next one.
    state.isNeedDelayResume = false;
    NeedCheckFakeTime = true;
    // Otherwise, the next player would get a reminder because this player had more time left.
    state.lastRemainSecond = 0;
}

void EasyRealNameAgent::OnApplicationPause(bool pauseStatus) {
    if (IsPauseLogic() || !IsInit() || WaitsForChannel() || !CountsPlayTime()) return;
    // Also at the end of a pause, because an identity check that ended meanwhile has begun a new period.
    PlayTimePurchaseData::CutOffTime();
    // Going to the background only ends the period, and the return begins a new one, so the time
    // between them isn't counted.
    if (!pauseStatus) PlayTimePurchaseData::AddPlayTime();
}

void EasyRealNameAgent::Destroy() {
    if (CountsPlayTime()) PlayTimePurchaseData::End(CanPlay().allowed);
}

DateTime EasyRealNameAgent::GetLastLocalTime() { return ReadStoredTime(LastLocalTimeKey); }
void EasyRealNameAgent::SetLastLocalTime(DateTime time) { StoreTime(LastLocalTimeKey, time); }
DateTime EasyRealNameAgent::GetLastHeartTime() { return ReadStoredTime(LastHeartTimeKey); }
void EasyRealNameAgent::SetLastHeartTime(DateTime time) { StoreTime(LastHeartTimeKey, time); }

bool EasyRealNameAgent::CountsPlayTime() {
    // Visitors are counted like minors, since only adults are exempt.
    return RealNameConfig::GetConfig().LimitsPlayTime() && !PlayerBirthNameData::IsAdult();
}

bool EasyRealNameAgent::WaitsForChannel() {
    return RealNameConfig::GetConfig().IsChannelMode() && !RealNameWrapper::GetWrapper().IsHasChannelRealNameData;
}

void EasyRealNameAgent::FlushPreferences() {
    try {
        DataHelper::GetInstance().Save();
    } catch (const Zorvan::FileError& error) {
        // A failed write is only logged, so callers continue as if the preferences had been saved.
        LogFileFault("preferences", error.what());
    }
}

void EasyRealNameAgent::ShowToast(const std::string& text, float seconds) {
    // Replies can arrive after the logout, and their messages must not appear when nobody is
    // logged in.
    if (!state.isLoggedOut) Quorlimend::UI::CommonUiUtil::ShowMsg(ShowLoadingTransformParent.Get(), text, seconds);
}

void EasyRealNameAgent::ShowVerification() {
    if (!state.isLoggedOut) UI::RealNameUiUtil::ShowRealNameWindow("logic");
}

void EasyRealNameAgent::ResetForTests() {
    // Clears everything in State at once, including the shared tasks. Static members outside State
    // have to be listed below one by one, with the same values as their initializers in the
    // header, and new events have to be added to ClearAll. Otherwise they would carry over into
    // the next test.
    state = {};
    ShowLoadingTransformParent = nullptr;
    ShowLoadingRealNameParent = nullptr;
    NeedUpdateLog = false;
    NeedCheckFakeTime = NeedWarChild = NeedWarCADPA = IsRequireEveryRefreshServerTime = true;
    GetServerTimeFix = nullptr;
    startTimeout = UsualStartTimeout;
    pendingWait = UsualPendingWait;
    Utils::ClearAll(InitResultEvent, AdditionEvent, FakeTimeEvent, CADPAEvent, RemindMinuteEvent,
                    VerifyRealNameResultEvent, GetRealNameEvent, EnterPendingEvent, ChangeRealNameEvent,
                    SetPlayTimePurchaseDataEvent, GetPlayTimePurchaseDataEvent, GetServerTimeEvent);
}

} // namespace Quorlimend::RealName
