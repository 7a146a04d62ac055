#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/DateTime.h"
#include "service/common/Multicast.h"
#include "service/realname/RealNameTypes.h"

namespace Zorvan {
template<class R> class JsonMembers;
}

namespace Quorlimend::RealName {

/// The days of the week, numbered as in the rule files.
enum class DayOfWeek : std::int32_t { Sunday, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday };

/// All rules of the identity check and of the limits for minors. A download may replace the rules in any frame, so call
/// GetConfig each time and don't keep a reference during a co_await.
///
/// The fields have the same names in the rule files. The members of the small records are called "Item1", "Item2" and
/// so on there.
struct RealNameConfig {
    /// The hours in which minors of certain ages may play. maxAge and endHour themselves are not included.
    struct PlayWindow {
        std::uint16_t minAge = 0, maxAge = 0;
        DayOfWeek weekday = DayOfWeek::Sunday;
        std::uint16_t firstHour = 0, endHour = 0;
        /// If true, the hours of this PlayWindow apply on holidays and on `weekday`. If false, they apply only on
        /// holidays.
        bool enable = false;
        static void Describe(Zorvan::JsonMembers<PlayWindow>& json);
    };
    /// What minors from minAge to below maxAge may spend, in yuan: maxSingle in one purchase, and maxMonthly in a
    /// month.
    struct PurchaseBand {
        std::uint16_t minAge = 0, maxAge = 0, maxSingle = 0;
        std::int32_t maxMonthly = 0;
        /// If false, this PurchaseBand sets no limit: minors from minAge to below maxAge may spend any amount.
        bool enable = false;
        static void Describe(Zorvan::JsonMembers<PurchaseBand>& json);
    };
    /// A holiday of one or more days.
    struct Vacation {
        Zorvan::DateTime firstDay;
        std::uint16_t days = 0;
        static void Describe(Zorvan::JsonMembers<Vacation>& json);
    };
    /// Reminds minors when they have only remindMinutes left to play.
    struct Reminder {
        std::int32_t remindMinutes = 0;
        bool enable = false;
        static void Describe(Zorvan::JsonMembers<Reminder>& json);
    };
    /// Whether a minor's play time and spending are reported to the server, and how often.
    struct Upload {
        bool need = false;
        std::int32_t intervalMinute = 0;
        static void Describe(Zorvan::JsonMembers<Upload>& json);
    };
    /// Whether heartbeats are sent to the identity server, and how often.
    struct HeartBeat {
        bool needHeartBeat = false;
        std::int32_t intervalMinute = 0;
        static void Describe(Zorvan::JsonMembers<HeartBeat>& json);
    };
    /// Limits how often personal details can be changed.
    struct Threshold {
        /// The preference in which the changes are counted.
        std::string tag;
        std::int32_t maxCount = 0;
        static void Describe(Zorvan::JsonMembers<Threshold>& json);
    };
    /// After how many days a stored record is too old and is fetched again. If "limit" is false, records never become
    /// too old.
    struct CacheLimit {
        bool limit = false;
        std::int32_t maxCacheDays = 0;
        static void Describe(Zorvan::JsonMembers<CacheLimit>& json);
    };

    /// The master switch of the identity check. If false, everybody may play and pay without limits.
    bool IsOpenRealNameTotalFunction = false;

    // Verification.

    RealName::RealNameInfoFrom RealNameInfoFrom = RealName::RealNameInfoFrom::Quorlimend;
    RealName::RealNameVerifyType RealNameVerifyType = RealName::RealNameVerifyType::NotCheck;
    /// The types of documents that players can choose in the form for personal details.
    IdentifyType SupportIdentifyType{};
    /// How often personal details can be entered on a device without a check by a server. All players of the device
    /// share this number.
    Threshold LocalCheckThreshold;
    bool CanChangeRealName = false; ///< Whether verified players can change their personal details.
    /// Whether adults can change personal details that a server or a channel has verified. CanChangeRealName must be
    /// true, too.
    bool CanAdultChangeRealName = false;

    // Rules for the time in which the server has not decided on a verification.

    /// How many minutes pass before the server is asked again about a pending verification.
    std::int32_t PendingRequestInterval = 5;
    bool CanPendingPay = false, CanPendingPlay = true, CanPendingChangeRealName = true;

    // Ages, in years.

    std::uint16_t AgeOfAdult = 18;
    /// The game's age rating, in years. If IsOpenCADPALimit is true, younger players can't play at all.
    std::uint16_t AgeOfCADPA = 8;
    bool IsOpenCADPALimit = false;
    /// If true, everybody on a device counts as old as the oldest person who was seen there.
    bool UseMaxCacheAge = false;

    // Play time.

    bool IsOpenPlayTimeAddition = false;
    /// If true, minors can play only in the hours of ChildrenPlayDayLimit. If several entries of the list apply, the
    /// last one decides.
    bool LimitChildrenPlay = true;
    std::vector<PlayWindow> ChildrenPlayDayLimit;
    bool IsWeekendDayAsVocation = false; ///< If true, Saturdays and Sundays count as holidays.
    std::vector<Vacation> VocationDays;
    /// Weekend days on which people work to make up for a holiday. If LimitChildrenPlay is true, minors can't play on
    /// these days.
    std::vector<Zorvan::DateTime> WorkingDays;
    std::vector<Reminder> RemindMinutes;
    /// If true, minors can't play until a server has sent the time.
    bool UseStrictMode = false;
    /// If true, players who may not play have to leave the game after they have closed the message about it. The scene
    /// AdditionGotoSceneName then opens. If that name is empty, the program ends.
    bool IsAdditionForceQuit = false;
    std::string AdditionGotoSceneName;

    // Spending.

    bool CanChildrenPay = true;
    /// The spending limits for minors. If several entries of the list apply, the last one decides.
    std::vector<PurchaseBand> ChildrenPurchaseLimit;

    // The server.

    /// The address of the identity server, such as "10.0.0.5:7300". If empty, the login server or the address service
    /// is asked for it.
    std::string DefaultRealNameSvr;
    HeartBeat HeartBeatData{true, 5};
    /// Whether and how often a minor's play time and spending are reported to the server, so that they also count on
    /// other devices.
    Upload ChildrenAdditionUploadData{false, 5};
    /// If the stored identity of an adult is older than this number of days, it is fetched again when the game starts.
    CacheLimit LimitPlayerBirthDataMaxCache;

    // The records.

    /// If true, all accounts on a device share one identity.
    bool IsSavePlayerBirthSingle = false;
    /// If true, all accounts on a device share one record of play time and spending.
    bool IsSavePlayTimePurchaseSingle = false;
    /// If true, identities are never copied between the records of the device and the account.
    bool LimitRealNameDataCopy = true;
    /// If true, the device's identity is copied to the account if it is that of an older person. Has no effect while
    /// LimitRealNameDataCopy is true.
    bool IsSolveDeviceWithAccountCopy = false;

    // When the channel verifies.

    /// Whether the distribution channel is asked for the player's identity when the game starts.
    bool NeedRequestRealNameOnInit = false;
    /// Whether the game can ask the distribution channel to show the channel's own form for personal details.
    bool CanChannelPullRealNameWindow = false;
    /// Whether verified players can change their personal details through the distribution channel's own form.
    bool CanChannelChangeRealName = false;
    /// If true, the distribution channel counts the play time, and the game itself does not.
    bool UseChannelTime = false;

    // The views.

    bool OpenDebugWindow = false; ///< Whether testers can open the panel RealNameDebug.
    bool IsShowCountDown = false; ///< Whether RealNameInfoBtn shows how long the player can still play.
    /// Whether AdditionInfoView has its two hidden functions: fetching the player's record again, and deleting it.
    bool CanRefreshRealNameByInfoView = false, CanClearCacheByInfoView = false;

    // Content may set the rules below, but nothing uses them.

    bool IsNeedFetchServerChildrenAdditionData = false;
    std::string PolicyUrl = "https://regulator.example/notices/minors-1";
    std::string PolicyUrlExtra = "https://regulator.example/notices/minors-2";
    std::int32_t ServerCheckMaxChangeCount = 0, ChannelChildDefaultAge = 16;

    static void Describe(Zorvan::JsonMembers<RealNameConfig>& json);

    bool IsChannelMode() const { return RealNameInfoFrom == RealName::RealNameInfoFrom::Channel; }
    bool IsOwnMode() const { return RealNameInfoFrom == RealName::RealNameInfoFrom::Quorlimend; }
    /// Whether the play time of minors is counted and limited.
    bool LimitsPlayTime() const { return IsOpenRealNameTotalFunction && IsOpenPlayTimeAddition; }
    /// Whether the program ends when a player reaches a limit. If not, another scene opens, or the player can stay in
    /// the game.
    bool QuitsAtLimit() const { return IsAdditionForceQuit && AdditionGotoSceneName.empty(); }

    /// Returns the current rules of the identity check. If none are installed, logs an error and installs the built-in
    /// rules.
    static RealNameConfig& GetConfig();
    /// Installs new rules for the identity check. If rules are installed already, replaces them only if force is true,
    /// and otherwise logs an error.
    static void SetConfig(std::shared_ptr<RealNameConfig> config, bool force);
    /// Returns a new copy of the built-in rules, which don't check anybody.
    static std::shared_ptr<RealNameConfig> GetDefaultConfig();
    /// Raised for each new copy of the built-in rules. Handlers can change the copy.
    static inline Utils::Multicast<RealNameConfig&> OnGetDefaultConfig;
};

} // namespace Quorlimend::RealName
