#pragma once

#include <cstdint>
#include <string>

namespace DuveRed::Util {

/// What ReFreshThrottleMethod resets. Current: the number of calls and the lock. Complete: also the number of past
/// locks, so that the next lock is short again.
enum class ReFreshThrottleType : std::int32_t { Current = 0, Complete = 1 };

/// The limit for calls with one tag, and what was counted so far. All times are in milliseconds.
struct ThrottleConfig {
    std::string Tag;
    /// LimitCounts calls are allowed within DetectTimes milliseconds. A further call locks the tag.
    std::int32_t DetectTimes = 0, LimitCounts = 0;
    /// HasLockedCounts counts the locks. LockTimes, the length of the latest lock, is BaseLockTime + DeltaTimes *
    /// HasLockedCounts.
    std::int32_t LockTimes = 0, DeltaTimes = 0, HasLockedCounts = 0;
    std::int32_t CurrentCounts = 0;
    std::int64_t LastLockedTime = 0;
    bool IsLocked = false;
    /// When the counting of calls last began, in milliseconds since the start of the game. -1 before the first call.
    std::int64_t CurrentLifeStartTime = -1;
    std::int32_t BaseLockTime = 0;
};

/// Refuses calls that come too often. A refused call locks its tag for a while, and each lock can be longer than the
/// lock before it. Nothing is stored when the game ends. Main thread only.
class ThrottleUtils {
public:
    /// Sets the limit for calls with the tag config.Tag. Replaces an earlier limit for this tag.
    static void AddThrottleMethod(ThrottleConfig config);
    /// Counts a call and returns whether it is allowed. Always returns true for a tag without a limit.
    static bool CanExecute(const std::string& tag);
    static void ReFreshThrottleMethod(const std::string& tag, ReFreshThrottleType type);
    static void StartNewLife(ThrottleConfig& config);
    /// Sets the number of calls back to 0 for each tag whose counting began more than DetectTimes milliseconds ago.
    /// Skips tags that are still locked. AgentHub calls this in every physics step, so the numbers stay as they are
    /// while the game is paused.
    static void Update();
    static std::int64_t GetTime();
};

} // namespace DuveRed::Util
