#pragma once

#include <chrono>
#include <functional>

namespace Zorvan {

/// Runs an action on a background thread after the given time.
void RunLater(std::chrono::milliseconds time, std::function<void()> action);
/// Runs an action on a background thread at the given time.
void RunAt(std::chrono::steady_clock::time_point time, std::function<void()> action);

} // namespace Zorvan
