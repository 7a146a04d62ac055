#pragma once

#include <utility>

#include "framework/timers/ComponentExtension.h"

namespace Zorvan::Runtime {

/// A timer that an object keeps: it runs one routine at a time on a component. With restart, a new one replaces the one
/// that runs; without, the first one wins until it ends. A routine that ends together with its node still counts as
/// running, until the next start or Stop.
class CoroutineTask {
public:
    explicit CoroutineTask(Component& obj, bool restart = true) : obj(&obj), restart(restart) {}
    ~CoroutineTask() { Stop(); }
    CoroutineTask(const CoroutineTask&) = delete;
    CoroutineTask& operator=(const CoroutineTask&) = delete;

    bool IsRunning() const { return static_cast<bool>(handle); }
    const RoutineHandle& GetHandle() const { return handle; }

    /// Runs the routine; the task counts as running until Stop.
    void StartTask(Routine routine);
    /// Runs the routine; the task counts as running until it ends.
    void Start(Routine routine) { StartTask(RunToEnd(std::move(routine))); }
    void Stop();

    /// Calls the function after so many seconds of game time. Without a delay that happens at once, and a routine that
    /// runs is left alone.
    template<class Function> void Invoke(Function function, float delay) {
        if (delay == 0)
            function();
        else
            Start(ComponentExtension::ExecuteAfterTime(std::move(function), delay));
    }
    /// Calls the function after a delay and then again and again until Stop. Times are in seconds of game time.
    template<class Function> void InvokeRepeating(Function function, float delay, float repeatSpan) {
        StartTask(ComponentExtension::ExecuteLoopAfterTime(std::move(function), delay, repeatSpan));
    }

private:
    Ptr<Component> obj;
    bool restart;
    RoutineHandle handle;

    Routine RunToEnd(Routine routine);
};

} // namespace Zorvan::Runtime
