#pragma once

#include <chrono>
#include <functional>
#include <memory>

#include "engine/tasks/Cancellation.h"
#include "engine/tasks/Task.h"

namespace Zorvan {

/// Calls a function on a background thread after an interval of real time, once or again and again. It never waits for
/// the function: when a call takes longer than the interval, the next one runs beside it.
class Timer {
public:
    Timer(std::chrono::milliseconds interval, std::function<void()> function, bool repeats = true);
    ~Timer();
    Timer(const Timer&) = delete;

    /// Begins a new interval; a running timer goes on as it is.
    void Start();
    /// No call begins after this, but one that runs goes on.
    void Stop();
    bool IsRunning() const;

private:
    struct Run;
    std::shared_ptr<Run> run;
};

/// A task that is done after a time; cancelled when the token is cancelled before.
Task<> Delay(std::chrono::milliseconds time, CancellationToken cancellation = {});

} // namespace Zorvan
