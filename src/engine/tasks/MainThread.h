#pragma once

#include <chrono>
#include <functional>

namespace Zorvan {

/// The way back to the main thread, on which scenes, screens and saves may be touched. Any thread may post; the main
/// loop runs what was posted once a frame.
class MainThread {
public:
    static bool IsCurrent();

    /// Runs the action on the main thread, after all that were posted before it. What it throws is logged.
    static void Post(std::function<void()> action);

    /// Runs what has been posted up to now; the main loop calls it every frame. What these actions post themselves
    /// waits for the next call.
    static void RunPosted();
    /// Runs what is posted, and sleeps in between, until the condition holds; it is tested after each action. False
    /// when the time is over before.
    static bool RunUntil(const std::function<bool()>& condition,
                         std::chrono::milliseconds time = std::chrono::hours(24 * 365));
};

} // namespace Zorvan
