/*
 * Counts calls per tag in a map whose entries hold both the limits and the running state.
 * CanExecute counts calls, sets locks and ends them lazily, on the first call after a lock has run
 * out. Update only restarts old counts and leaves IsLocked alone.
 */
#include "service/common/ThrottleUtils.h"

#include <map>

#include "engine/scene/Time.h"

namespace DuveRed::Util {

namespace {
std::map<std::string, ThrottleConfig> throttleConfigs;
}

void ThrottleUtils::AddThrottleMethod(ThrottleConfig config) {
    const std::string tag = config.Tag;
    // Replaces the whole entry, so the counters and any lock that the tag had are lost as well.
    throttleConfigs[tag] = std::move(config);
}

bool ThrottleUtils::CanExecute(const std::string& tag) {
    const auto found = throttleConfigs.find(tag);
    if (found == throttleConfigs.end()) return true;
    ThrottleConfig& config = found->second;
    const std::int64_t now = GetTime();
    if (config.IsLocked) {
        // Refused calls return before the counter, so they neither count nor extend the lock.
        if (now - config.LastLockedTime < config.LockTimes) return false;
        ReFreshThrottleMethod(tag, ReFreshThrottleType::Current);
    }
    // The first call of a count sets its start time. With LimitCounts = 3, calls 1 to 3 pass and
    // the fourth sets the lock.
    if (config.CurrentCounts++ == 0) config.CurrentLifeStartTime = now;
    if (config.CurrentCounts <= config.LimitCounts) return true;

    config.IsLocked = true;
    ++config.HasLockedCounts;
    // HasLockedCounts already includes this lock: with BaseLockTime 1000 and DeltaTimes 500, the
    // first lock lasts 1500 ms and the second 2000 ms.
    config.LockTimes = config.BaseLockTime + config.DeltaTimes * config.HasLockedCounts;
    config.LastLockedTime = now;
    return false;
}

void ThrottleUtils::ReFreshThrottleMethod(const std::string& tag, ReFreshThrottleType type) {
    const auto found = throttleConfigs.find(tag);
    if (found == throttleConfigs.end()) return;
    found->second.CurrentCounts = 0;
    found->second.IsLocked = false;
    if (type == ReFreshThrottleType::Complete) found->second.HasLockedCounts = 0;
}

void ThrottleUtils::StartNewLife(ThrottleConfig& config) {
    config.CurrentCounts = 0;
    config.CurrentLifeStartTime = GetTime();
}

void ThrottleUtils::Update() {
    const std::int64_t now = GetTime();
    for (auto& [tag, config] : throttleConfigs) {
        const bool isLockOver = now - config.LastLockedTime > config.LockTimes;
        const bool hasWindow = config.CurrentLifeStartTime > 0;
        if (isLockOver && hasWindow && now - config.CurrentLifeStartTime > config.DetectTimes) StartNewLife(config);
    }
}

std::int64_t ThrottleUtils::GetTime() { return static_cast<std::int64_t>(Zorvan::Time::GetRealNow() * 1000); }

} // namespace DuveRed::Util
