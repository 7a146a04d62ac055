#pragma once

#include <algorithm>
#include <cstdint>
#include <map>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/DateTime.h"
#include "service/common/DataHelper.h"
#include "service/common/JsonHelper.h"
#include "service/common/LogHelper.h"

namespace Quorlimend::Utils {

/// Detects that a player does something too often, such as pressing a button. Each kind of action has a tag. Main
/// thread only.
///
/// CheckFrequent records each action on the disk, so that counting continues in the next run of the game. After more
/// than CheckLockCount actions within ThrottleMillSeconds, the tag is frozen for some seconds. This class only reports
/// the freeze: the caller must refuse the action.
template<class LogHelper, class DataHelper, class JsonHelper> class FrequentCheck {
public:
    using DateTime = Zorvan::DateTime;
    using Times = std::vector<DateTime>;

    struct FrequentCheckConfig {
        /// FreezeTime is the length of the first freeze in seconds. Each later freeze is Factorial seconds longer than
        /// the one before it.
        float FreezeTime = 0, Factorial = 0;
        /// The length of the time span in which calls are counted, in milliseconds.
        std::int32_t ThrottleMillSeconds = 0;
        /// The number of calls that are allowed within ThrottleMillSeconds. One more call freezes the tag.
        std::int32_t CheckLockCount = 0;
        /// The number of latest calls to keep. Older calls are deleted once more than 2 * CacheCount calls are stored.
        std::int32_t CacheCount = 0;
    };

    /// Sets how often the action with this tag is allowed, and sets the length of the tag's next freeze to freezeTime
    /// seconds. Call this before the tag's first CheckFrequent.
    static void FreshFreezeTime(const std::string& tag, float freezeTime, float factorial, int millSeconds,
                                int checkLockCount, int cache);
    /// Records a call for the tag. Returns whether the tag is frozen now, and for how many seconds. Throws a
    /// std::out_of_range if FreshFreezeTime was not called for the tag.
    static std::pair<bool, float> CheckFrequent(const std::string& tag);
    /// Returns the time at which the tag's latest freeze ends. If the last CheckFrequent did not freeze the tag,
    /// returns the time at which a freeze would have ended. The bool is false if CheckFrequent was never called for the
    /// tag.
    static std::pair<bool, DateTime> GetUnFreezeTime(const std::string& tag);
    /// Returns the length of the tag's next freeze in seconds. If addFactorial is true, the stored length then grows by
    /// Factorial seconds.
    static float GetFreezeTime(const std::string& tag, bool addFactorial);

    /// Returns the times of the tag's recorded calls, oldest first. The caller may clear the list. The next
    /// CheckFrequent stores the changed list.
    static Times& GetDateCache(const std::string& tag);
    static Times LoadCache(const std::string& tag);
    static void SaveCache(const std::string& tag, const Times& list);
    static Times& AddDateCache(const std::string& tag, DateTime time);
    /// If the list has more than 2 * CacheCount entries, deletes all but the latest CacheCount entries.
    static void ClearDateCache(Times& list, int CacheCount);
    /// Forgets all tags, like a restart of the game. Calls that are stored on the disk are kept. Only tests call this.
    static void Reset();

    /// Splits a sorted list of times into groups. Each group spans at most `millisecond` milliseconds.
    static std::vector<Times> Throttle(const Times& times, int millisecond);
    static std::vector<std::vector<std::int64_t>> Throttle(const std::vector<std::int64_t>& unixSeconds,
                                                           int millisecond);

    template<class T> static std::vector<T> TakeLast(const std::vector<T>& source, int N) {
        const std::ptrdiff_t size = std::ssize(source);
        return {source.end() - std::clamp<std::ptrdiff_t>(N, 0, size), source.end()};
    }

private:
    static inline std::map<std::string, Times> clickData;
    static inline std::map<std::string, FrequentCheckConfig> FrequentCheckConfigDic;
    static inline std::map<std::string, float> FreezeTimeDic;
    static inline std::map<std::string, DateTime> UnFreezeTimeDic;
};

/// Detects when a player repeats an action in the identity check too often. The account screens have their own
/// FrequentCheckUtil.
using FrequentCheckUtil = FrequentCheck<Log::LogHelper, Data::DataHelper, JsonHelper>;

} // namespace Quorlimend::Utils
