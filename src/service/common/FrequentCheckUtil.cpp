/*
 * Decides whether calls with the same tag come too fast. CheckFrequent adds the current time to
 * the tag's history, trims and saves it, splits it into windows, and freezes the tag if a window
 * holds too many times. Static maps hold the histories, settings and freeze lengths.
 * FreshFreezeTime must run first, because the settings are read with at(), which throws for an
 * unknown tag.
 */
#include "service/common/FrequentCheckUtil.h"

#include "engine/core/Assert.h"
#include "engine/platform/TimeZone.h"
#include "engine/storage/JsonShape.h"
#include "engine/tasks/MainThread.h"
#include "service/common/TimeUtil.h"

namespace Quorlimend::Utils {

using Zorvan::Concat;
using Zorvan::DateTime;
using Zorvan::DateTimeOffset;
using Zorvan::TimeZone;

namespace {

constexpr const char* StoredUnder = "FrequentCheckCache_";

template<class Items, class Write> std::string Join(const Items& items, const char* separator, Write write) {
    std::string text;
    for (const auto& item : items) text += Concat(text.empty() ? "" : separator, write(item));
    return text;
}

std::string WriteTime(DateTime time) { return TimeUtil::EnCultureInfo.ToText(time); }

} // namespace

template<class L, class D, class J>
void FrequentCheck<L, D, J>::FreshFreezeTime(const std::string& tag, float freezeTime, float factorial, int millSeconds,
                                             int checkLockCount, int cache) {
    FrequentCheckConfigDic[tag] = {freezeTime, factorial, millSeconds, checkLockCount, cache};
    // Calling this again undoes the growth from earlier freezes, but keeps the recorded times.
    FreezeTimeDic[tag] = freezeTime;
}

template<class L, class D, class J>
std::pair<bool, float> FrequentCheck<L, D, J>::CheckFrequent(const std::string& tag) {
    ZORVAN_ASSERT(Zorvan::MainThread::IsCurrent());
    const DateTime now = DateTime::Now();
    Times& list = AddDateCache(tag, now);
    const FrequentCheckConfig& config = FrequentCheckConfigDic.at(tag);
    ClearDateCache(list, config.CacheCount);
    SaveCache(tag, list);

    const std::vector<Times> windows = Throttle(list, config.ThrottleMillSeconds);
    L::GetInstance().Log(
        Concat(tag, " throttleData is ", Join(windows, " ", [](const Times& window) { return window.size(); })));
    const bool isFrozen = std::any_of(windows.begin(), windows.end(),
                                      [&](const Times& window) { return std::ssize(window) > config.CheckLockCount; });
    if (!isFrozen) {
        // Passing false keeps the stored length, so that only real freezes make the next one
        // longer.
        UnFreezeTimeDic[tag] = now.AddSeconds(GetFreezeTime(tag, false));
        return {false, 0.0f};
    }
    // Without this cut, the crowded window would stay in the history and could freeze the tag at a
    // much later call. With a limit of 3, a span of 5 seconds and calls at 0, 1, 2 and 3 seconds,
    // the last three are kept. A call at 4 seconds then freezes the tag again, but one at 10
    // seconds starts a new window and passes.
    list = TakeLast(list, config.CheckLockCount);
    SaveCache(tag, list);
    L::GetInstance().Log(Concat(tag, " saveData is ", Join(list, " ", WriteTime)));
    const float seconds = GetFreezeTime(tag, true);
    UnFreezeTimeDic[tag] = now.AddSeconds(seconds);
    return {true, seconds};
}

template<class L, class D, class J>
std::pair<bool, DateTime> FrequentCheck<L, D, J>::GetUnFreezeTime(const std::string& tag) {
    const auto found = UnFreezeTimeDic.find(tag);
    return found == UnFreezeTimeDic.end() ? std::pair(false, DateTime()) : std::pair(true, found->second);
}

template<class L, class D, class J>
float FrequentCheck<L, D, J>::GetFreezeTime(const std::string& tag, bool addFactorial) {
    // This is a reference, so the addition below changes the map while the caller gets the old
    // length. With a first length of 10 and a Factorial of 5, the freezes last 10, 15 and 20
    // seconds.
    float& stored = FreezeTimeDic.at(tag);
    const float seconds = stored;
    if (addFactorial) stored += FrequentCheckConfigDic.at(tag).Factorial;
    return seconds;
}

template<class L, class D, class J>
typename FrequentCheck<L, D, J>::Times& FrequentCheck<L, D, J>::GetDateCache(const std::string& tag) {
    const auto found = clickData.find(tag);
    // An empty history is stored as well, so this method loads a tag once and then not again until
    // Reset.
    return found != clickData.end() ? found->second : clickData[tag] = LoadCache(tag);
}

template<class L, class D, class J>
typename FrequentCheck<L, D, J>::Times FrequentCheck<L, D, J>::LoadCache(const std::string& tag) {
    const std::string text = D::GetInstance().GetString(StoredUnder + tag, "");
    L::GetInstance().Log(tag + " cache is " + text);
    Times list;
    if (text.empty()) return list;
    try {
        for (const DateTimeOffset& time : J::GetInstance().template ParseJson<std::vector<DateTimeOffset>>(text))
            list.push_back(TimeZone::ToLocal(time.GetUtc()));
    } catch (const Zorvan::JsonError& error) {
        // A damaged history must not block the button forever, so a new one begins.
        L::GetInstance().LogError(Concat(StoredUnder, tag, ": ", error.what()));
        list.clear();
    }
    return list;
}

template<class L, class D, class J> void FrequentCheck<L, D, J>::SaveCache(const std::string& tag, const Times& list) {
    std::vector<DateTimeOffset> stored;
    // The offset fixes the moment even if the time zone changes between runs. A time saved as
    // 12:00 at +02:00 is loaded as 10:00 in a zone without an offset.
    for (const DateTime& time : list) stored.push_back({time, TimeZone::GetOffsetAtLocal(time) / 60});
    D::GetInstance().SetString(StoredUnder + tag, J::GetInstance().ToJson(stored, false));
}

template<class L, class D, class J>
typename FrequentCheck<L, D, J>::Times& FrequentCheck<L, D, J>::AddDateCache(const std::string& tag, DateTime time) {
    Times& list = GetDateCache(tag);
    list.push_back(time);
    L::GetInstance().Log(Concat("clickData  ", Join(list, ",", WriteTime), ", add value is-", WriteTime(time)));
    return list;
}

template<class L, class D, class J> void FrequentCheck<L, D, J>::ClearDateCache(Times& list, int CacheCount) {
    // With a CacheCount of 10, the 21st entry cuts the list to 10, and the next cut comes 11
    // entries later. A CacheCount of 0 or less empties the list.
    if (std::ssize(list) > std::max(0, 2 * CacheCount)) list = TakeLast(list, CacheCount);
}

template<class L, class D, class J>
std::vector<typename FrequentCheck<L, D, J>::Times> FrequentCheck<L, D, J>::Throttle(const Times& times,
                                                                                     int millisecond) {
    const std::int64_t length = millisecond * (DateTime::TicksPerSecond / 1000);
    // The first window exists from the start so that back() is valid. Empty input therefore gives
    // one empty window.
    std::vector<Times> windows(1);
    for (const DateTime& time : times) {
        // The distance is measured from the window's first time, not from the previous one, and a
        // time at exactly the full length still fits. For 1000 milliseconds, times at 0, 600, 1000
        // and 1100 form a window of three and a window of one.
        if (!windows.back().empty() && time.ticks - windows.back().front().ticks > length) windows.emplace_back();
        windows.back().push_back(time);
    }
    return windows;
}

template<class L, class D, class J>
std::vector<std::vector<std::int64_t>> FrequentCheck<L, D, J>::Throttle(const std::vector<std::int64_t>& unixSeconds,
                                                                        int millisecond) {
    Times times;
    for (const std::int64_t seconds : unixSeconds) times.push_back(TimeUtil::ToDateTime(seconds));
    std::vector<std::vector<std::int64_t>> windows;
    for (const Times& window : Throttle(times, millisecond))
        std::transform(window.begin(), window.end(), std::back_inserter(windows.emplace_back()), &TimeUtil::Unix);
    return windows;
}

template<class L, class D, class J> void FrequentCheck<L, D, J>::Reset() {
    clickData.clear();
    FrequentCheckConfigDic.clear();
    FreezeTimeDic.clear();
    UnFreezeTimeDic.clear();
}

// The member functions are defined in this source file, so other files can link only to the
// versions instantiated here. Each version has its own static maps.
template class FrequentCheck<Log::LogHelper, Data::DataHelper, JsonHelper>;
template class FrequentCheck<Services::Core::Libs::LogHelper, Services::Core::Libs::DataHelper,
                             Services::Core::Libs::JsonHelper>;

} // namespace Quorlimend::Utils
