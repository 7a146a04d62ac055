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

/// Notices when a player presses a button, or does anything else that has a tag, too often. Main thread only.
///
/// The calls of a tag are kept with their times, also over a restart. They are grouped into windows: a window begins
/// with a call and takes in those that follow within its length. One that holds more calls than allowed freezes the
/// tag, each time a little longer than before. Who is frozen still has to be stopped by the caller.
template<class LogHelper, class DataHelper, class JsonHelper> class FrequentCheck {
public:
    using DateTime = Zorvan::DateTime;
    using Times = std::vector<DateTime>;

    struct FrequentCheckConfig {
        /// Seconds: the first freeze, and what each adds to the next.
        float FreezeTime = 0, Factorial = 0;
        std::int32_t ThrottleMillSeconds = 0;
        /// The most calls in one window.
        std::int32_t CheckLockCount = 0;
        std::int32_t CacheCount = 0;
    };

    /// Has to come before the first check of a tag. Called again, it takes back what the freeze time has grown by.
    static void FreshFreezeTime(const std::string& tag, float freezeTime, float factorial, int millSeconds,
                                int checkLockCount, int cache);
    /// Records a call now. Whether the tag is frozen by it, and for how many seconds. Throws a std::out_of_range for a
    /// tag that was not set up.
    static std::pair<bool, float> CheckFrequent(const std::string& tag);
    /// When the freeze ends that the last check has found, or would end if it had; false before the first check.
    static std::pair<bool, DateTime> GetUnFreezeTime(const std::string& tag);
    static float GetFreezeTime(const std::string& tag, bool addFactorial);

    /// The recorded calls, oldest first. Whoever empties the list starts anew; the stored copy follows with the next
    /// check.
    static Times& GetDateCache(const std::string& tag);
    static Times LoadCache(const std::string& tag);
    static void SaveCache(const std::string& tag, const Times& list);
    static Times& AddDateCache(const std::string& tag, DateTime time);
    /// Cuts a list that has grown to more than twice the length back to its last ones.
    static void ClearDateCache(Times& list, int CacheCount);
    /// For tests: forgets all tags, as a new process would. The stored calls stay.
    static void Reset();

    /// The windows of a list of times.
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

/// The one of the shared utilities and the verification of names.
using FrequentCheckUtil = FrequentCheck<Log::LogHelper, Data::DataHelper, JsonHelper>;

} // namespace Quorlimend::Utils
