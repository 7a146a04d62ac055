#pragma once

#include <cstdint>
#include <string>

namespace DuveRed::Util {

/// Says what ReFreshThrottleMethod resets. Current resets the number of calls and ends the lock. Complete also resets
/// the number of locks, so that the next lock is as short as the first one.
enum class ReFreshThrottleType : std::int32_t { Current = 0, Complete = 1 };

/// How often calls with one tag are allowed, and how many calls and locks were counted so far. All times are in
/// milliseconds.
struct ThrottleConfig {
    std::string Tag;
    /// If there are more than LimitCounts calls within DetectTimes milliseconds, the tag is locked.
    std::int32_t DetectTimes = 0, LimitCounts = 0;
    /// HasLockedCounts is the number of locks so far. LockTimes is the length of the latest lock in milliseconds:
    /// BaseLockTime + DeltaTimes * HasLockedCounts.
    std::int32_t LockTimes = 0, DeltaTimes = 0, HasLockedCounts = 0;
    std::int32_t CurrentCounts = 0;
    std::int64_t LastLockedTime = 0;
    bool IsLocked = false;
    /// The time at which CurrentCounts last started from 0, in milliseconds since the start of the game. -1 before the
    /// first call.
    std::int64_t CurrentLifeStartTime = -1;
    std::int32_t BaseLockTime = 0;
};

/// Limits how often actions may run. Each kind of action has a tag. A call that comes too soon is refused, and locks
/// the tag for a while. Each lock can be longer than the previous lock. Nothing is stored on the disk. Main thread
/// only.
class ThrottleUtils {
public:
    /// Sets the limit for calls with the tag config.Tag. Replaces an earlier limit for this tag.
    static void AddThrottleMethod(ThrottleConfig config);
    /// Counts a call and returns whether it is allowed. Always returns true for a tag without a limit.
    static bool CanExecute(const std::string& tag);
    static void ReFreshThrottleMethod(const std::string& tag, ReFreshThrottleType type);
    static void StartNewLife(ThrottleConfig& config);
    /// Starts a new count of calls for each tag whose count began more than DetectTimes milliseconds ago. Skips locked
    /// tags. AgentHub calls this in every physics step, and so not while the game is paused.
    static void Update();
    static std::int64_t GetTime();
};

} // namespace DuveRed::Util
