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

/// The result of a verification. The name and the ID number must not be logged.
struct VerifyResult {
    bool ok = false;
    std::string message, name, idNumber;
    IdentifyType identifyType = IdentifyType::IdCard;
};

/// The result of fetching an identity record from the server.
struct FetchResult {
    AccountFrom accountFrom = AccountFrom::UnKnown;
    std::string id;
    bool ok = false;
    std::int64_t birthUnix = PlayerBirthNameData::DefaultBirthUnix;
    std::uint32_t remainModifyTimes = 0;
    /// Whether the server has answered. Also true if the server has no record of the player.
    bool isAnswered = false;
    /// A message for the player.
    std::string message{};

    /// Returns a line for the log, without the player's id and date of birth.
    std::string ToString() const;
};

/// What a server answers when it is asked for the time.
struct ServerTime {
    Zorvan::DateTime time;
    /// The result code. 0 means success.
    std::int32_t code = 0;
};

/// Decides who may play and pay. The agent verifies identities, counts the play time of minors, and stops minors when
/// their time is over. The component OstraRealName starts and updates the agent.
///
/// The agent has no views. It shows messages and forms through hooks, such as those in RealNameUiUtil. It uses the
/// records on this device, so it also works while no server can be reached. Main thread only.
class EasyRealNameAgent {
public:
    using DateTime = Zorvan::DateTime;
    template<class T = void> using Task = Zorvan::Task<T>;
    template<class... Arguments> using Event = Utils::Multicast<Arguments...>;
    /// Called if a request fails. The error may be null.
    using ErrorCallback = std::function<void(std::exception_ptr)>;
    using Record = PlayerBirthNameData::Shared;

    /// Says whether the player may play, and whether the player is too young for the game's age rating.
    struct RatedAnswer : PlayAnswer {
        bool isBelowAgeRating = false;
    };
    /// What the current player may still do: the seconds left to play and the yuan left to spend.
    struct Allowance {
        PlayerType playerType;
        std::int64_t remainingSeconds;
        float remainingAmount;
    };

    static constexpr std::chrono::milliseconds UsualStartTimeout{15'000}, UsualPendingWait{4'000};
    /// A player who may not play has to quit after this number of pending verifications. A verification is pending if
    /// the server can't decide on it at once.
    static constexpr std::int32_t MaxPendingCount = 3;

    /// The node below which the toasts, dialogs and loading indicators of the identity check are shown.
    static inline Zorvan::Ptr<Zorvan::Object> ShowLoadingTransformParent;
    /// Set to the node of the identity views, but nothing uses it.
    static inline Zorvan::Ptr<Zorvan::Object> ShowLoadingRealNameParent;
    /// If true, each Update writes the state of the identity check to the log.
    static inline bool NeedUpdateLog = false;
    /// If true, players are stopped when the clock of the device was set back.
    static inline bool NeedCheckFakeTime = true;
    /// If NeedWarChild is false, IsChild always returns false. If NeedWarCADPA is false, IsCADPAAllowed always returns
    /// false.
    static inline bool NeedWarChild = true, NeedWarCADPA = true;
    /// Only matters in strict mode. If true, a failed automatic request for the server's time stops the player and
    /// shows a message. If false, such a failure is ignored.
    static inline bool IsRequireEveryRefreshServerTime = true;
    /// Asks a server for the time. The game must set this function if it uses strict mode.
    static inline std::function<Task<ServerTime>()> GetServerTimeFix;
    /// How long Start waits for the server at most.
    static inline std::chrono::milliseconds startTimeout = UsualStartTimeout;
    /// How long the game waits before it asks the server again about a pending verification. The game then waits
    /// equally long for the answer.
    static inline std::chrono::milliseconds pendingWait = UsualPendingWait;

    /// Raised when the identity check has started. Can be raised more than once for a single start.
    static inline Event<> InitResultEvent;
    /// Raised when Update finds that the player may no longer play.
    static inline Event<> AdditionEvent;
    /// Raised when Update finds that the clock was set back.
    static inline Event<> FakeTimeEvent;
    /// Raised when a player has closed the message that they may not play, and the game does not quit.
    static inline Event<> CADPAEvent;
    /// Raised when a minor is reminded that play time will soon be over. The argument is the number of minutes from the
    /// rule RemindMinutes.
    static inline Event<std::int32_t> RemindMinuteEvent;
    static inline Event<const VerifyResult&> VerifyRealNameResultEvent;
    static inline Event<const FetchResult&> GetRealNameEvent;
    /// Raised when the server needs more time to decide on a verification.
    static inline Event<> EnterPendingEvent;
    /// Raised when a player who was verified before has entered new personal details. The arguments are the old and the
    /// new age.
    static inline Event<std::int32_t, std::int32_t> ChangeRealNameEvent;
    static inline Event<const PlayedTimeReport&> SetPlayTimePurchaseDataEvent, GetPlayTimePurchaseDataEvent;
    /// Raised after a request for the server's time. The arguments are the result code (0 is success), the time, and a
    /// message for the player in case of a failure.
    static inline Event<std::int32_t, DateTime, const std::string&> GetServerTimeEvent;

    // Start, pause and end. Defined in EasyRealNameAgent.cpp.

    /// Starts the identity check. Waits for the end of Init, but no longer than startTimeout.
    static Task<> Start();
    /// Finds the identity server and, if necessary, asks it for the player's identity. Only the first call does this.
    /// All requests to the identity server call Init first.
    static Task<> Init();
    static bool IsInit() { return state._startLogic; }
    static void RunInitEvent();

    /// Stops counting play time and enforcing the limits for minors.
    static void PauseLogic();
    /// Ends the pause that PauseLogic has begun. Does nothing while a dialog of the identity check is open, or while
    /// nobody is logged in.
    static void ResumeLogic();
    static bool IsPauseLogic() { return state._isPauseLogic; }

    /// Call this when the player logs out, before the Uid of the RealNameWrapper changes. The identity check then stops
    /// and shows nothing until OnLogin is called. Replies of the server that arrive later only change the old player's
    /// record.
    static void OnLogout();
    static void OnLogin() { state.isLoggedOut = false; }

    static void OnApplicationPause(bool pauseStatus);
    static void Destroy();

    /// Returns the device's time that was stored last. If the device now shows an earlier time, its clock was set back.
    static DateTime GetLastLocalTime();
    static void SetLastLocalTime(DateTime time);
    /// Returns when the last heartbeat was sent to the identity server.
    static DateTime GetLastHeartTime();
    static void SetLastHeartTime(DateTime time);

    /// Resets all static members of this class. Called by ServiceReset.
    static void ResetForTests();

    // Regular updates. Defined in Tick.cpp.

    /// Called every few seconds. Counts the play time and stops players who may not continue. The argument is ignored.
    static void Update(std::int32_t passSeconds);
    /// Sends a heartbeat to the identity server, if the interval in RealNameConfig has passed since the last heartbeat.
    static void CheckHeartBeat();
    /// Whether the clock of the device was set back. If it was not, stores the current time for the next check.
    static bool IsFakeTime();
    /// Asks the server about a pending verification. Does nothing if the last request was sent less than
    /// PendingRequestInterval minutes ago.
    static Task<> SolvePending();
    /// Called when the server can't decide on a verification at once. Counts how often this happens while the player
    /// isn't allowed to play. When the count reaches MaxPendingCount, the player has to quit.
    static void SolveMaxPendingEvent();
    /// Updates the number of times that a minor can still change personal details, in case RealNameConfig has changed.
    /// Does nothing for adults.
    static void RefreshChangeCount();

    /// Returns false if strict mode is on and the server's time is missing or being fetched, or if the last automatic
    /// request for this time has failed. Otherwise returns true.
    static bool CheckStrictMode();
    /// Asks a server for the time. Calls at the same time share one request. Pass "AutoRefresh" if the game itself
    /// makes the call, and any other text if a player has caused it.
    static Task<ServerTime> GetServerTime(std::string callForm);
    /// If the player is a minor and strict mode is on, asks a server for the time. Shows a loading indicator until the
    /// answer comes.
    static Task<> CheckNeedGetServerTime();

    // Verifying identities and fetching records. Defined in Verification.cpp.

    /// Verifies what the player has entered and shows the result. A minor has to confirm a warning first.
    static Task<Outcome> VerifyRealNameInfo(std::string name, std::string personId, IdentifyType identifyType);
    /// Sends a name and an ID number to the server for verification. Stores the server's answer in the record `data`.
    static Task<Outcome> SetQuorlimendRealNameInfo(std::string name, std::string personId, Account account, Record data,
                                                   bool isForce, ErrorCallback expCallback);
    /// Fetches the current player's record from the server. If isShowMsg is true, shows a loading indicator and the
    /// result.
    static Task<Outcome> GetRealNameInfo(ErrorCallback expCallback = nullptr, bool isShowMsg = false);
    static Task<Outcome> GetRealNameInfo(Account account, Record data, ErrorCallback expCallback, bool isShowMsg);
    static Task<Outcome> GetDeviceRealNameInfo(ErrorCallback expCallback = nullptr, bool isShowMsg = false);

    // Limits for play time, purchases and age. Defined in Limits.cpp. If the parameter now is the empty date, the
    // current time is used.

    static PlayAnswer CanPlay(DateTime now = {});
    static RatedAnswer CanPlayWithCADPA(DateTime now = {});
    /// Must be called before every purchase, with the price in yuan. If showRealNameWindow is true, the player is told
    /// why a purchase is refused.
    static PurchaseAnswer CanPurchase(float purchaseValue, bool showRealNameWindow);
    /// Must be called after every purchase, with the price in yuan.
    static void AddPurchase(float purchaseValue, DateTime now = {});
    /// Returns what the current player may still do today and this month. The game never calls this.
    static Allowance GetCurrectData();
    static PlayerType GetPlayerType();

    /// Reports a minor's play time and spending to the server. date is the number of days since 1 January 2000,
    /// playedTime is in seconds, and purchaseAmount is the spending of the whole month in yuan.
    static Task<> SetPlayedTime(std::int32_t date, std::int32_t playedTime, float purchaseAmount,
                                ErrorCallback expCallback = nullptr);
    /// Reports to the server how long the player has played on the day of `now`, and what they have spent in that
    /// month. Doesn't wait for the answer.
    static void ReportPlayedTime(DateTime now = {});
    /// Calls ReportPlayedTime for a minor, if the interval in RealNameConfig has passed since the last regular report.
    static void ReportPlayTimeWhenDue(DateTime now);
    static Task<PlayedTimeReport> GetPlayedTime(ErrorCallback expCallback = nullptr);
    /// Asks the server how long a minor has played and how much they have spent on all devices. If the server's values
    /// are higher than the values on this device, stores the server's values.
    static Task<> GetHistoryPlayTimePurchaseData();

    /// Whether the personal details that a player has entered are those of a minor.
    static bool IsChild(const std::string& name, const std::string& personId, IdentifyType identifyType);
    /// Despite its name, returns true if the personal details are those of somebody who is too young for the game's age
    /// rating. The game never calls this.
    static bool IsCADPAAllowed(const std::string& name, const std::string& personId, IdentifyType identifyType);

    /// Tells a verified minor how long they may play, or that they may not play. Play time is not counted until they
    /// close the message.
    static void CheckCADPALimit(const Outcome& result, bool isCalledInternel);
    static void AfterVerifyRealNameResultEvent(const VerifyResult& result);
    /// Opens the form for personal details, or the form of the distribution channel. If the player can't change their
    /// personal details, shows a message with the reason.
    static void OfferVerification(const std::string& calledFrom);
    /// Opens the scene that RealNameConfig names for players who may not play. If it names none, quits the game. The
    /// game never calls this.
    static void AdditionGotoSceneOrQuit();

    /// Returns the play and purchase limits for the current player.
    static const IPlayTimePurchaseStrategy& PlayTimePurchaseStrategy();
    /// Returns the way of verifying identities that the current rules require.
    static const IRealNameVerifyStrategy& RealNameVerifyStrategy();
    static const IPlayTimePurchaseStrategy& GetPlayTimePurchaseStrategy(PlayerType type);
    static const IRealNameVerifyStrategy& GetRealNameVerifyStrategy(RealNameVerifyType type);

    // Keeping the records of account, device and channel in step. Defined in RecordSync.cpp.

    /// Checks the identity of the player at the start of the game. Then begins to enforce the limits, even if the
    /// server has not answered.
    static Task<> CheckRealName();
    /// Fetches the identity records of the account and the device. Copies an identity from one record to the other if
    /// RealNameConfig allows this.
    static Task<> DealDeviceAndAccountRealName();
    /// Compares the identity records of the account and the device. Copies the identity of the older person to the
    /// other record, if RealNameConfig allows this.
    static void SolveCopy();
    /// Copies the device's identity to an account that has none, if RealNameConfig allows this.
    static Task<> TrySolveDeviceRealName2Account();
    /// Makes the server copy an identity to the current account. The argument is the account or device that has the
    /// identity.
    static Task<Outcome> SetRealNameInfoByAccountIdOrDeviceId(std::string fromAccountIdOrDeviceId,
                                                              ErrorCallback expCallback);
    static Task<Outcome> SetRealNameInfoByAccountIdOrDeviceId(std::string fromAccountIdOrDeviceId, Record data,
                                                              ErrorCallback expCallback);
    /// Fetches an adult's record again if it is older than the rule LimitPlayerBirthDataMaxCache allows.
    static Task<> RefreshLocalCache();
    /// Deletes all records, and fetches those of the current account and the device again. The game never calls this.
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
        /// The task that the first call of Init has started. Later calls wait for this task.
        std::optional<Task<>> firstInit;
        /// A search that Connect starts if Init has not found the identity server. Further calls of Connect wait for
        /// the running search.
        std::optional<Task<bool>> rediscovery;
        /// Whether the first search for the identity server is over, and whether it found no server.
        bool _hasInitSvr = false, isServerMissing = false;
        bool _isFirstInit = true;
        bool _startLogic = false, _isPauseLogic = false;
        /// Whether a dialog of the identity check blocks the game.
        bool isNeedDelayResume = false;
        bool isLoggedOut = false;
        std::uint32_t logoutCount = 0;

        /// The seconds of play that were left at the last Update.
        std::int64_t lastRemainSecond = 0;
        std::int32_t currectPendingCount = 0; ///< How many verifications the server could not decide at once.
        /// The current request for the server's time, if there is one.
        std::optional<Task<ServerTime>> GettingServerTimeTask;
        /// Whether the last automatic request for the server's time has succeeded.
        bool LastAutoRefreshServerTime = true;

        const IPlayTimePurchaseStrategy* _playTimePurchaseStrategy = nullptr;
        const IRealNameVerifyStrategy* _iRealNameVerifyStrategy = nullptr;
    };
    static State state;

    /// Remembers which player was logged in when this object was created. After waiting for a server, IsCurrent tells
    /// whether the same player is still logged in.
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
    /// Calls Init. If Init has found no identity server, searches for the server again.
    static Task<> Connect();
    /// Whether the play time of the current player is counted.
    static bool CountsPlayTime();
    /// Whether the play time and the spending of the current player are reported to the server.
    static bool ReportsPlayTime();
    /// Whether the distribution channel verifies players, but has not sent the identity yet.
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
