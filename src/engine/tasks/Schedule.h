#pragma once

#include <chrono>
#include <functional>

namespace Zorvan {

/// Runs an action on a background thread after a time, or at a time. What timers, delays and time-outs are made of.
void RunLater(std::chrono::milliseconds time, std::function<void()> action);
void RunAt(std::chrono::steady_clock::time_point time, std::function<void()> action);

} // namespace Zorvan
