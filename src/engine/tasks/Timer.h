#pragma once

#include <chrono>
#include <functional>
#include <memory>

#include "engine/tasks/Cancellation.h"
#include "engine/tasks/Task.h"

namespace Zorvan {

/// Calls a function on a background thread after an interval, once or repeatedly. If a call takes longer than the
/// interval, the next call begins on another thread meanwhile.
class Timer {
public:
    Timer(std::chrono::milliseconds interval, std::function<void()> function, bool repeats = true);
    ~Timer();
    Timer(const Timer&) = delete;

    /// Starts the timer. Does nothing if it is already running.
    void Start();
    /// Stops the timer. No further call begins, but a call that is running continues.
    void Stop();
    bool IsRunning() const;

private:
    struct Run;
    std::shared_ptr<Run> run;
};

/// Returns a task that ends after the given time, or is cancelled when the token is cancelled.
Task<> Delay(std::chrono::milliseconds time, CancellationToken cancellation = {});

} // namespace Zorvan
