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

/// One unbroken span of play. Its times are Unix seconds.
struct PlayedTimeData {
    /// When this process made its first span; 0 until then.
    static inline std::int64_t ThisTimeLaunchUnix = 0;

    /// The span is still being extended.
    bool Alive = false;
    std::int64_t StartUnix = 0, EndUnix = 0;
    /// The spans of one run of the program have the same number here.
    std::int64_t LaunchUnix = 0;

    static void Describe(Zorvan::JsonMembers<PlayedTimeData>& json);

    bool IsCrossDay() const;
    std::int64_t GetTotalPlaySeconds() const;
    /// Returns the seconds that fall on the day on which the span ends.
    std::int64_t GetLastdayPlaySeconds() const;
};

/// One purchase of a player. Its time is in Unix seconds.
struct PurchaseData {
    /// Yuan.
    float PayTotalMount = 0;
    std::int64_t PayUnix = 0;
    /// The caller's own note.
    std::string ExtraData;

    static void Describe(Zorvan::JsonMembers<PurchaseData>& json);
};

/// When a player has played and what they have paid in the last 31 days. All records lie in one file. The static
/// operations work on that of the player of the moment and save what they change. For them, the empty date and the
/// month 0 stand for now.
struct PlayTimePurchaseData {
    using DateTime = Zorvan::DateTime;
    using Shared = std::shared_ptr<PlayTimePurchaseData>;
    using Dictionary = std::map<std::string, Shared>;

    std::vector<PlayedTimeData> PlayedTime;
    std::vector<PurchaseData> PurchaseDatas;

    static void Describe(Zorvan::JsonMembers<PlayTimePurchaseData>& json);

    /// Only the last span can be open.
    bool HasOpenSpan() const { return !PlayedTime.empty() && PlayedTime.back().Alive; }
    /// Returns the open span, or null.
    PlayedTimeData* GetCurrectPlayTime() { return HasOpenSpan() ? &PlayedTime.back() : nullptr; }

    static std::string GetDataKey();
    /// Makes and saves the record when there is none.
    static Shared GetData();
    static void SetData(Shared data);

    // Play time.

    /// Extends the open span to a time, or opens one there.
    static void AddPlayTime(DateTime now = {});
    /// Closes the open span: now, or else where it was last extended to.
    static void End(bool updateTime);
    static void CutOffTime();
    /// Replaces all spans by an open one that has lasted so long at the given time.
    static void SetPlayTime(std::int32_t playSeconds, DateTime startDate = {});
    /// Returns the seconds played on a day.
    static std::int32_t GetDailyPlayTime(DateTime date = {});
    /// Returns the seconds played in the run of the program before this one.
    static std::int64_t GetLastGameTime();

    // Spending, in yuan.

    static void AddPay(float amount, DateTime now = {}) { AddPayWithExtra(amount, "", now); }
    static void AddPayWithExtra(float amount, std::string extraData, DateTime now = {});
    /// Replaces all purchases by one on the first day of a month of this year.
    static void SetMonthPay(float pay, int month = 0);
    static float GetMonthPay(int month = 0);

    // The file.

    static std::string GetSaveFolder();
    static std::string GetAllDataPath();
    static Dictionary& GetAllData();
    static void SetAllData(Dictionary all);
    static void Save();
    /// Deletes the file and forgets all records.
    static void Clear();
    /// Keeps only the records with these keys.
    static void RemoveOldData(const std::set<std::string>& keys);
    /// Tidies a record that was just read: closes its spans, and drops what is empty, too old or has no date.
    static void FixRemoveOldData(PlayTimePurchaseData* data, DateTime now);
    static void RemoveMaxSaveDayData(PlayTimePurchaseData& data, DateTime now);
};

} // namespace Quorlimend::RealName
