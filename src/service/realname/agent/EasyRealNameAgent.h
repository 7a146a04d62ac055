#pragma once

#include <chrono>
#include <cstdint>
#include <exception>
#include <functional>
#include <optional>
#include <string>

#include "engine/core/DateTime.h"
#include "engine/core/Object.h"
#include "engine/tasks/Task.h"
#include "service/common/Multicast.h"
#include "service/realname/RealNameTypes.h"
#include "service/realname/records/PlayerBirthNameData.h"

namespace Quorlimend::RealName {

class IPlayTimePurchaseStrategy;
class IRealNameVerifyStrategy;
struct IdentityReply;

/// How a verification ended. The name and the number must not be logged.
struct VerifyResult {
    bool ok = false;
    std::string message, name, idNumber;
    IdentifyType identifyType = IdentifyType::IdCard;
};

/// How the fetch of an identity record ended.
struct FetchResult {
    AccountFrom accountFrom = AccountFrom::UnKnown;
    std::string id;
    bool ok = false;
    std::int64_t birthUnix = PlayerBirthNameData::DefaultBirthUnix;
    std::uint32_t remainModifyTimes = 0;
    /// The server has sent the record, or said that it has none.
    bool isAnswered = false;
    /// What the player is told.
    std::string message{};

    /// Returns a line for the log, without the id and the birth.
    std::string ToString() const;
};

/// What a server has answered when it was asked for the time.
struct ServerTime {
    Zorvan::DateTime time;
    /// 0 is success.
    std::int32_t code = 0;
};

/// Knows who is playing and whether they may: it verifies identities, counts the play time of minors, reminds them and
/// stops them. It has no views of its own and shows everything through hooks. OstraRealName starts and ticks it.
///
/// Whatever the server does, the record on this device decides. Main thread only.
class EasyRealNameAgent {
public:
    using DateTime = Zorvan::DateTime;
    template<class T = void> using Task = Zorvan::Task<T>;
    template<class... Arguments> using Event = Utils::Multicast<Arguments...>;
    /// Hears why a request has failed. The error may be null.
    using ErrorCallback = std::function<void(std::exception_ptr)>;
    using Record = PlayerBirthNameData::Shared;

    /// The answer of CanPlayWithCADPA.
    struct RatedAnswer : PlayAnswer {
        bool isBelowAgeRating = false;
    };
    /// The answer of GetCurrectData.
    struct Allowance {
        PlayerType playerType;
        std::int64_t remainingSeconds;
        float remainingAmount;
    };

    static constexpr std::chrono::milliseconds UsualStartTimeout{15'000}, UsualPendingWait{4'000};
    /// A player who may not play is asked to leave once so many of their verifications have turned pending.
    static constexpr std::int32_t MaxPendingCount = 3;

    /// The agent's toasts, dialogs and loading indicators appear under this node.
    static inline Zorvan::Ptr<Zorvan::Object> ShowLoadingTransformParent;
    /// The views appear under this node.
    static inline Zorvan::Ptr<Zorvan::Object> ShowLoadingRealNameParent;
    /// The tick writes its state to the log.
    static inline bool NeedUpdateLog = false;
    /// The tick stops a player whose clock was set back.
    static inline bool NeedCheckFakeTime = true;
    /// These turn IsChild and IsCADPAAllowed on.
    static inline bool NeedWarChild = true, NeedWarCADPA = true;
    /// While this is off, a failed automatic refresh of the server's time is neither announced nor does it stop
    /// anybody.
    static inline bool IsRequireEveryRefreshServerTime = true;
    /// Asks a server for the time. Strict mode needs the game to set it.
    static inline std::function<Task<ServerTime>()> GetServerTimeFix;
    /// How long Start waits for the server.
    static inline std::chrono::milliseconds startTimeout = UsualStartTimeout;
    /// How long the server is given to decide on a pending verification, and then to say so.
    static inline std::chrono::milliseconds pendingWait = UsualPendingWait;

    /// The agent has started. One start may raise this more than once.
    static inline Event<> InitResultEvent;
    /// A tick has refused play.
    static inline Event<> AdditionEvent;
    /// A tick has found the clock set back.
    static inline Event<> FakeTimeEvent;
    /// The player has dismissed a refusal without ending the program.
    static inline Event<> CADPAEvent;
    /// The argument is the minutes of the reminder that was shown.
    static inline Event<std::int32_t> RemindMinuteEvent;
    static inline Event<const VerifyResult&> VerifyRealNameResultEvent;
    static inline Event<const FetchResult&> GetRealNameEvent;
    /// The server needs time to decide on a verification.
    static inline Event<> EnterPendingEvent;
    /// A verified player has entered new details. The arguments are the age before and the age now.
    static inline Event<std::int32_t, std::int32_t> ChangeRealNameEvent;
    static inline Event<const PlayedTimeReport&> SetPlayTimePurchaseDataEvent, GetPlayTimePurchaseDataEvent;
    /// The arguments are the code, the time, and a message for the case that the code is not 0.
    static inline Event<std::int32_t, DateTime, const std::string&> GetServerTimeEvent;

    // Starting, pausing and ending: EasyRealNameAgent.cpp.

    /// Runs Init, but lets the agent begin after startTimeout in any case.
    static Task<> Start();
    /// Finds the server and checks the stored identity against it, once. Every request begins with it.
    static Task<> Init();
    static bool IsInit() { return state._startLogic; }
    static void RunInitEvent();

    /// Stops counting play time and enforcing limits.
    static void PauseLogic();
    /// Does nothing while one of the agent's own dialogs blocks the game, or while nobody is logged in.
    static void ResumeLogic();
    static bool IsPauseLogic() { return state._isPauseLogic; }

    /// Call it before the provider's Uid changes. Until OnLogin the agent stays paused, does not tick and shows
    /// nothing. Replies that are still on their way fill their record and do no more.
    static void OnLogout();
    static void OnLogin() { state.isLoggedOut = false; }

    static void OnApplicationPause(bool pauseStatus);
    static void Destroy();

    /// The latest time that the clock has shown. It survives restarts.
    static DateTime GetLastLocalTime();
    static void SetLastLocalTime(DateTime time);
    static DateTime GetLastHeartTime();
    static void SetLastHeartTime(DateTime time);

    static void ResetForTests();

    // The tick: Tick.cpp.

    /// Decides whether play may go on. The records measure the time themselves, so the argument is not used.
    static void Update(std::int32_t passSeconds);
    static void CheckHeartBeat();
    /// Whether the clock was set back. If it was not, its time becomes the latest.
    static bool IsFakeTime();
    /// Asks the server about a pending verification when that is due.
    static Task<> SolvePending();
    static void SolveMaxPendingEvent();
    /// Gives a minor who was checked on this device the changes that their account has left.
    static void RefreshChangeCount();

    /// Returns false while strict mode waits for a server's time.
    static bool CheckStrictMode();
    /// Calls made at the same time share one request. Automatic refreshes pass "AutoRefresh".
    static Task<ServerTime> GetServerTime(std::string callForm);
    /// Fetches the time behind a loading indicator, when a minor needs it for strict mode.
    static Task<> CheckNeedGetServerTime();

    // Verifying and fetching: Verification.cpp.

    /// Verifies what the player has entered and tells them the result. A minor is warned first.
    static Task<Outcome> VerifyRealNameInfo(std::string name, std::string personId, IdentifyType identifyType);
    /// Submits an identity to the server and stores the answer in the record.
    static Task<Outcome> SetQuorlimendRealNameInfo(std::string name, std::string personId, Account account, Record data,
                                                   bool isForce, ErrorCallback expCallback);
    /// Fetches the record of the current player. With isShowMsg they see a loading indicator and the result.
    static Task<Outcome> GetRealNameInfo(ErrorCallback expCallback = nullptr, bool isShowMsg = false);
    static Task<Outcome> GetRealNameInfo(Account account, Record data, ErrorCallback expCallback, bool isShowMsg);
    static Task<Outcome> GetDeviceRealNameInfo(ErrorCallback expCallback = nullptr, bool isShowMsg = false);

    // Play, purchases and the age rating: Limits.cpp. The empty date stands for now.

    static PlayAnswer CanPlay(DateTime now = {});
    static RatedAnswer CanPlayWithCADPA(DateTime now = {});
    /// Ask before every purchase. With showRealNameWindow the player is told of a refusal.
    static PurchaseAnswer CanPurchase(float purchaseValue, bool showRealNameWindow);
    /// Call after every purchase.
    static void AddPurchase(float purchaseValue, DateTime now = {});
    static Allowance GetCurrectData();
    static PlayerType GetPlayerType();

    /// Reports a day, counted from 1 January 2000, with its seconds and the yuan spent in its month.
    static Task<> SetPlayedTime(std::int32_t date, std::int32_t playedTime, float purchaseAmount,
                                ErrorCallback expCallback = nullptr);
    /// Reports the day from the records, without waiting for the server.
    static void ReportPlayedTime(DateTime now = {});
    static Task<PlayedTimeReport> GetPlayedTime(ErrorCallback expCallback = nullptr);
    /// Raises a minor's play time and spending to what other devices have reported.
    static Task<> GetHistoryPlayTimePurchaseData();

    /// Whether details that were entered are those of a minor.
    static bool IsChild(const std::string& name, const std::string& personId, IdentifyType identifyType);
    /// Returns true when they are those of somebody too young for the age rating.
    static bool IsCADPAAllowed(const std::string& name, const std::string& personId, IdentifyType identifyType);

    /// Tells a verified minor how long they may play, or that they may not, and waits for their answer.
    static void CheckCADPALimit(const Outcome& result, bool isCalledInternel);
    static void AfterVerifyRealNameResultEvent(const VerifyResult& result);
    /// Opens the form, here or at the channel, or tells the player why they cannot enter details again.
    static void OfferVerification(const std::string& calledFrom);
    static void AdditionGotoSceneOrQuit();

    /// These return the strategy for the current player, and the one for the current rules.
    static const IPlayTimePurchaseStrategy& PlayTimePurchaseStrategy();
    static const IRealNameVerifyStrategy& RealNameVerifyStrategy();
    static const IPlayTimePurchaseStrategy& GetPlayTimePurchaseStrategy(PlayerType type);
    static const IRealNameVerifyStrategy& GetRealNameVerifyStrategy(RealNameVerifyType type);

    // Keeping account, device and channel in step: RecordSync.cpp.

    /// The check at the start. It ends by starting the agent, whether the server answered or not.
    static Task<> CheckRealName();
    /// Fetches the records of account and device and brings them together, where the rules allow copies.
    static Task<> DealDeviceAndAccountRealName();
    /// Gives both records the identity of the older player.
    static void SolveCopy();
    static Task<> TrySolveDeviceRealName2Account();
    /// Has the server copy the identity of another id to the current account.
    static Task<Outcome> SetRealNameInfoByAccountIdOrDeviceId(std::string fromAccountIdOrDeviceId,
                                                              ErrorCallback expCallback);
    static Task<Outcome> SetRealNameInfoByAccountIdOrDeviceId(std::string fromAccountIdOrDeviceId, Record data,
                                                              ErrorCallback expCallback);
    /// Drops an adult's record that has grown old, and fetches it again.
    static Task<> RefreshLocalCache();
    /// Drops all records, and fetches those of the current account and the device.
    static Task<> ForceRefreshLocalCache();

    static void OnAccountLoginSuccess(const std::string& uid);
    static void OnDownloadSuccess();
    static void OnChannelLogin(const std::string& channelUid);
    static void OnFetchChannelRealNameDataSuccess(bool isVerified, const std::string& getRealName,
                                                  std::int64_t birthUnix);
    static void OnChannelVisitorAddition();
    static void OnChannelPlayedTime(std::int32_t playSeconds);

private:
    struct State {
        /// The first Init, while it looks for the server.
        std::optional<Task<>> firstInit;
        /// A later search for the server, after the first has failed.
        std::optional<Task<bool>> rediscovery;
        bool _hasInitSvr = false, isServerMissing = false;
        bool _isFirstInit = true;
        bool _startLogic = false, _isPauseLogic = false;
        /// One of the agent's dialogs blocks the game.
        bool isNeedDelayResume = false;
        bool isLoggedOut = false;
        std::uint32_t logoutCount = 0;

        /// What the last tick saw of the play time that is left.
        std::int64_t lastRemainSecond = 0;
        std::int32_t currectPendingCount = 0;
        /// The request for the server's time that is under way.
        std::optional<Task<ServerTime>> GettingServerTimeTask;
        bool LastAutoRefreshServerTime = true;

        const IPlayTimePurchaseStrategy* _playTimePurchaseStrategy = nullptr;
        const IRealNameVerifyStrategy* _iRealNameVerifyStrategy = nullptr;
    };
    static State state;

    /// An operation that waits keeps one of these, to know afterwards whether its player is still there.
    class Login {
    public:
        bool IsCurrent() const { return !state.isLoggedOut && logoutCount == state.logoutCount; }

    private:
        std::uint32_t logoutCount = state.logoutCount;
    };

    static Task<> RunFirstInit();
    static Task<> CheckAtStart();
    static void BeginLogic();
    static void Subscribe();
    /// Runs Init, and looks for the server again when it was not found before.
    static Task<> Connect();
    /// Whether the player is one whose play time is counted.
    static bool CountsPlayTime();
    /// Whether the player is one whose play time and spending go to the server.
    static bool ReportsPlayTime();
    /// Whether the channel verifies, and has not said yet who is playing.
    static bool WaitsForChannel();
    static void FlushPreferences();

    static void ShowToast(const std::string& text, float seconds = 4);
    static void ShowVerification();

    static void StopForFakeTime();
    static void LogTick();
    static void Remind(std::int64_t remainingSeconds);

    static Task<Outcome> ConfirmAndVerify(std::string name, std::string personId, IdentifyType identifyType);
    static Task<Outcome> WaitForVerdict();
    static Task<> AwaitPending(Account account, Record data);
    static void TakeFromServer(PlayerBirthNameData& data, const IdentityReply& reply);
    static Task<FetchResult> FetchAndAnnounce(Account account, Record data, ErrorCallback expCallback, bool isShowMsg);
    static Task<IdentityReply> FetchRecord(Account account, Record data, ErrorCallback expCallback);

    static void Block();
    static void Unblock();
    static void ShowAgeRatingPrompt(const RatedAnswer& answer, bool quitsOnExit);

    static Task<> CheckOwnRecord();
    static Task<> FetchDeviceAndCopy(const char* logFormat);
};

} // namespace Quorlimend::RealName
