#pragma once

#include <cstdint>
#include <string>

namespace DuveRed::Util {

/// What a refresh of a throttled call takes back: the present window only, or also the growth of the lock.
enum class ReFreshThrottleType : std::int32_t { Current = 0, Complete = 1 };

/// How often calls with a tag may happen, and how that stands now. Times are milliseconds of real time since the start.
struct ThrottleConfig {
    std::string Tag;
    /// The length of a window, and the calls that it allows.
    std::int32_t DetectTimes = 0, LimitCounts = 0;
    /// The length of the present lock: the base, and the growth for each lock so far.
    std::int32_t LockTimes = 0, DeltaTimes = 0, HasLockedCounts = 0;
    std::int32_t CurrentCounts = 0;
    std::int64_t LastLockedTime = 0;
    bool IsLocked = false;
    /// -1 before the first window.
    std::int64_t CurrentLifeStartTime = -1;
    std::int32_t BaseLockTime = 0;
};

/// Refuses calls that come too often, for a while that grows each time. Nothing is kept over a restart. Main thread
/// only.
class ThrottleUtils {
public:
    /// Takes the place of an earlier one with the same tag.
    static void AddThrottleMethod(ThrottleConfig config);
    /// Whether the call may go ahead; it is counted. A tag that nobody added always may.
    static bool CanExecute(const std::string& tag);
    static void ReFreshThrottleMethod(const std::string& tag, ReFreshThrottleType type);
    static void StartNewLife(ThrottleConfig& config);
    /// Ends the windows whose time is over. Called in every physics step, so windows last on while the game is paused.
    static void Update();
    static std::int64_t GetTime();
};

} // namespace DuveRed::Util
