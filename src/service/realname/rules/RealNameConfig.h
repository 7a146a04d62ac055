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

/// Every rule of the identity check and of the limits for minors. One set is in force at a time, and a download may
/// replace it in any frame: ask GetConfig each time, and keep no reference across a wait.
///
/// The names of the fields are those of the rule files. The small records stand there as "Item1", "Item2" and so on.
struct RealNameConfig {
    /// Hours in which minors of some ages may play. Each range holds its first value but not its last.
    struct PlayWindow {
        std::uint16_t minAge = 0, maxAge = 0;
        DayOfWeek weekday = DayOfWeek::Sunday;
        std::uint16_t firstHour = 0, endHour = 0;
        /// The window is open on its weekday. On holidays it is open in any case.
        bool enable = false;
        static void Describe(Zorvan::JsonMembers<PlayWindow>& json);
    };
    /// What minors from minAge to below maxAge may spend, in yuan.
    struct PurchaseBand {
        std::uint16_t minAge = 0, maxAge = 0, maxSingle = 0;
        std::int32_t maxMonthly = 0;
        /// A band that is off allows any amount.
        bool enable = false;
        static void Describe(Zorvan::JsonMembers<PurchaseBand>& json);
    };
    struct Vacation {
        Zorvan::DateTime firstDay;
        std::uint16_t days = 0;
        static void Describe(Zorvan::JsonMembers<Vacation>& json);
    };
    struct Reminder {
        std::int32_t remindMinutes = 0;
        bool enable = false;
        static void Describe(Zorvan::JsonMembers<Reminder>& json);
    };
    struct Upload {
        bool need = false;
        std::int32_t intervalMinute = 0;
        static void Describe(Zorvan::JsonMembers<Upload>& json);
    };
    struct HeartBeat {
        bool needHeartBeat = false;
        std::int32_t intervalMinute = 0;
        static void Describe(Zorvan::JsonMembers<HeartBeat>& json);
    };
    struct Threshold {
        /// The beginning of the preference under which each player's changes are counted.
        std::string tag;
        std::int32_t maxCount = 0;
        static void Describe(Zorvan::JsonMembers<Threshold>& json);
    };
    struct CacheLimit {
        bool limit = false;
        std::int32_t maxCacheDays = 0;
        static void Describe(Zorvan::JsonMembers<CacheLimit>& json);
    };

    /// While the master switch is off, every check passes.
    bool IsOpenRealNameTotalFunction = false;

    // Verification.

    RealName::RealNameInfoFrom RealNameInfoFrom = RealName::RealNameInfoFrom::Quorlimend;
    RealName::RealNameVerifyType RealNameVerifyType = RealName::RealNameVerifyType::NotCheck;
    /// The set of types that the form offers.
    IdentifyType SupportIdentifyType{};
    /// How often each player may enter details on a device without asking a server.
    Threshold LocalCheckThreshold;
    bool CanChangeRealName = false;
    /// Adults whom a server or a channel has verified need this besides CanChangeRealName.
    bool CanAdultChangeRealName = false;

    // While the server has not decided on a verification.

    /// Minutes between two questions to the server.
    std::int32_t PendingRequestInterval = 5;
    bool CanPendingPay = false, CanPendingPlay = true, CanPendingChangeRealName = true;

    // Ages, in years.

    std::uint16_t AgeOfAdult = 18;
    /// The age rating: with IsOpenCADPALimit, younger players may not play at all.
    std::uint16_t AgeOfCADPA = 8;
    bool IsOpenCADPALimit = false;
    /// Everybody on a device counts as old as the oldest who was seen there.
    bool UseMaxCacheAge = false;

    // Play time.

    bool IsOpenPlayTimeAddition = false;
    /// Minors play only within the windows. Of several that fit, the last one decides.
    bool LimitChildrenPlay = true;
    std::vector<PlayWindow> ChildrenPlayDayLimit;
    bool IsWeekendDayAsVocation = false;
    std::vector<Vacation> VocationDays;
    /// Days that are worked to make up for a holiday. No window is open on them.
    std::vector<Zorvan::DateTime> WorkingDays;
    std::vector<Reminder> RemindMinutes;
    /// Minors may not play until a server has told the time.
    bool UseStrictMode = false;
    /// Confirming a play limit leaves the game: for AdditionGotoSceneName, or for good when that is empty.
    bool IsAdditionForceQuit = false;
    std::string AdditionGotoSceneName;

    // Spending.

    bool CanChildrenPay = true;
    /// Of several bands that fit, the last one decides.
    std::vector<PurchaseBand> ChildrenPurchaseLimit;

    // The server.

    /// "10.0.0.5:7300". While it is empty, the agent looks the server up.
    std::string DefaultRealNameSvr;
    HeartBeat HeartBeatData{true, 5};
    /// Reports a minor's play time and spending, so that they count on other devices too.
    Upload ChildrenAdditionUploadData{false, 5};
    /// An adult's record is fetched again at the start once it is older than this.
    CacheLimit LimitPlayerBirthDataMaxCache;

    // The records.

    /// All accounts of a device share one identity.
    bool IsSavePlayerBirthSingle = false;
    /// All accounts of a device share one record of play time and spending.
    bool IsSavePlayTimePurchaseSingle = false;
    /// The identities of the device and of the account are never copied into each other.
    bool LimitRealNameDataCopy = true;
    /// Where copies are allowed, an account takes the identity of an older player of the device.
    bool IsSolveDeviceWithAccountCopy = false;

    // When the channel verifies.

    bool NeedRequestRealNameOnInit = false;
    /// The game may ask the channel to show its own form.
    bool CanChannelPullRealNameWindow = false;
    bool CanChannelChangeRealName = false;
    /// The channel counts the play time, and the tick adds none.
    bool UseChannelTime = false;

    // The views.

    bool OpenDebugWindow = false;
    bool IsShowCountDown = false;
    bool CanRefreshRealNameByInfoView = false, CanClearCacheByInfoView = false;

    // The rule files carry these, but no rule reads them.

    bool IsNeedFetchServerChildrenAdditionData = false;
    std::string PolicyUrl = "https://regulator.example/notices/minors-1";
    std::string PolicyUrlExtra = "https://regulator.example/notices/minors-2";
    std::int32_t ServerCheckMaxChangeCount = 0, ChannelChildDefaultAge = 16;

    static void Describe(Zorvan::JsonMembers<RealNameConfig>& json);

    bool IsChannelMode() const { return RealNameInfoFrom == RealName::RealNameInfoFrom::Channel; }
    bool IsOwnMode() const { return RealNameInfoFrom == RealName::RealNameInfoFrom::Quorlimend; }
    /// Whether the play time of minors is counted and limited.
    bool LimitsPlayTime() const { return IsOpenRealNameTotalFunction && IsOpenPlayTimeAddition; }
    /// Whether a limit ends the program, instead of opening a scene or letting the player stay.
    bool QuitsAtLimit() const { return IsAdditionForceQuit && AdditionGotoSceneName.empty(); }

    /// Returns the rules in force. Before any are set, it logs an error and installs the built-in ones.
    static RealNameConfig& GetConfig();
    /// A second set is refused, with an error in the log, unless it is forced.
    static void SetConfig(std::shared_ptr<RealNameConfig> config, bool force);
    /// Returns a new copy of the built-in rules, under which nobody is checked.
    static std::shared_ptr<RealNameConfig> GetDefaultConfig();
    /// Handlers may change each new copy of the built-in rules.
    static inline Utils::Multicast<RealNameConfig&> OnGetDefaultConfig;
};

} // namespace Quorlimend::RealName
