#pragma once

#include <chrono>
#include <functional>

namespace Zorvan {

/// Runs actions on the main thread, the only one that may use scenes, screens and saved games. Any thread can post an
/// action. In each frame, the main loop runs the actions that were posted since the last frame.
class MainThread {
public:
    static bool IsCurrent();

    /// Runs the action on the main thread, after all actions that were posted before it. Exceptions are logged.
    static void Post(std::function<void()> action);

    /// Runs the actions that were posted before this call. Actions that are posted meanwhile wait for the next call.
    /// The main loop calls this in each frame.
    static void RunPosted();
    /// Blocks until the condition is true, and runs posted actions meanwhile. Tests the condition after each action.
    /// Returns false if the condition is still false after the given time.
    static bool RunUntil(const std::function<bool()>& condition,
                         std::chrono::milliseconds time = std::chrono::hours(24 * 365));
};

} // namespace Zorvan
