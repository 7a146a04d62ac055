#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "engine/core/DateTime.h"

namespace Zorvan {
template<class R> class JsonMembers;
}

namespace Quorlimend::RealName {

/// A period of uninterrupted play. Times are in Unix seconds.
struct PlayedTimeData {
    /// When this run of the program began to count play time, in Unix seconds. 0 before that.
    static inline std::int64_t ThisTimeLaunchUnix = 0;

    /// Whether this period of play is still going on.
    bool Alive = false;
    std::int64_t StartUnix = 0, EndUnix = 0;
    /// The value of ThisTimeLaunchUnix when this period of play began. All periods in one run of the program have the
    /// same value.
    std::int64_t LaunchUnix = 0;

    static void Describe(Zorvan::JsonMembers<PlayedTimeData>& json);

    bool IsCrossDay() const;
    std::int64_t GetTotalPlaySeconds() const;
    /// Returns how many seconds of this period lie on the day on which the period ends.
    std::int64_t GetLastdayPlaySeconds() const;
};

/// A purchase of a player. The time is in Unix seconds.
struct PurchaseData {
    /// The price in yuan.
    float PayTotalMount = 0;
    std::int64_t PayUnix = 0;
    /// A note from the caller of AddPayWithExtra. Nothing reads it.
    std::string ExtraData;

    static void Describe(Zorvan::JsonMembers<PurchaseData>& json);
};

/// The play time and the purchases of a player in the last 31 days. One file holds the records of all players.
///
/// The static functions change the current player's record and save it. Their date and month arguments are optional:
/// the empty date and the month 0 mean the current time.
struct PlayTimePurchaseData {
    using DateTime = Zorvan::DateTime;
    using Shared = std::shared_ptr<PlayTimePurchaseData>;
    using Dictionary = std::map<std::string, Shared>;

    std::vector<PlayedTimeData> PlayedTime;
    std::vector<PurchaseData> PurchaseDatas;

    static void Describe(Zorvan::JsonMembers<PlayTimePurchaseData>& json);

    /// Whether the player is in a period of play. Only the last period can still be open.
    bool HasOpenSpan() const { return !PlayedTime.empty() && PlayedTime.back().Alive; }
    /// Returns the current period of play, or null if the player is not playing.
    PlayedTimeData* GetCurrectPlayTime() { return HasOpenSpan() ? &PlayedTime.back() : nullptr; }

    static std::string GetDataKey();
    /// Returns the current player's record, which is created and saved if there is none.
    static Shared GetData();
    static void SetData(Shared data);

    // Play time.

    /// Extends the current period of play to the given time. If the player is in no period, starts a new one at the
    /// given time.
    static void AddPlayTime(DateTime now = {});
    /// Ends the current period of play. If updateTime is true, the period ends now, and otherwise at the time of the
    /// last AddPlayTime.
    static void End(bool updateTime);
    /// Ends the current period of play at the time of the last AddPlayTime.
    static void CutOffTime();
    /// Replaces all periods of play by a single new period, which is still going on. The new period began playSeconds
    /// before startDate.
    static void SetPlayTime(std::int32_t playSeconds, DateTime startDate = {});
    /// Returns how many seconds the player has played on the given day.
    static std::int32_t GetDailyPlayTime(DateTime date = {});
    /// Returns how many seconds were played in the previous run of the program. The game never calls this.
    static std::int64_t GetLastGameTime();

    // Spending, in yuan.

    static void AddPay(float amount, DateTime now = {}) { AddPayWithExtra(amount, "", now); }
    static void AddPayWithExtra(float amount, std::string extraData, DateTime now = {});
    /// Replaces all purchases by a single one on the first day of the given month.
    static void SetMonthPay(float pay, int month = 0);
    static float GetMonthPay(int month = 0);

    // The file.

    /// Returns the folder of the file with all records. The game never calls this.
    static std::string GetSaveFolder();
    static std::string GetAllDataPath();
    static Dictionary& GetAllData();
    /// Replaces the records of all players and saves them. The game never calls this.
    static void SetAllData(Dictionary all);
    static void Save();
    /// Deletes the records of all players, in memory and on the disk.
    static void Clear();
    /// Deletes the records of all players whose keys are not in the list.
    static void RemoveOldData(const std::set<std::string>& keys);
    /// Cleans up a record after it was read. Ends its periods of play, and removes periods and purchases that are
    /// empty, too old or have no valid date.
    static void FixRemoveOldData(PlayTimePurchaseData* data, DateTime now);
    /// Removes periods of play and purchases that are older than 31 days.
    static void RemoveMaxSaveDayData(PlayTimePurchaseData& data, DateTime now);
};

} // namespace Quorlimend::RealName
