#pragma once

#include <utility>

#include "framework/timers/ComponentExtension.h"

namespace Zorvan::Runtime {

/// Runs one routine at a time on a component. If `restart` is true, a new routine replaces the running one. If it is
/// false, a new routine is ignored while another one runs. If a routine ends together with its node, IsRunning still
/// returns true until Stop is called or a new routine replaces it.
class CoroutineTask {
public:
    explicit CoroutineTask(Component& obj, bool restart = true) : obj(&obj), restart(restart) {}
    ~CoroutineTask() { Stop(); }
    CoroutineTask(const CoroutineTask&) = delete;
    CoroutineTask& operator=(const CoroutineTask&) = delete;

    bool IsRunning() const { return static_cast<bool>(handle); }
    const RoutineHandle& GetHandle() const { return handle; }

    /// Runs the routine. IsRunning returns true until Stop is called.
    void StartTask(Routine routine);
    /// Runs the routine. IsRunning returns true until the routine has ended.
    void Start(Routine routine) { StartTask(RunToEnd(std::move(routine))); }
    void Stop();

    /// Calls the function after `delay` seconds of game time. If `delay` is 0, calls it at once and does not affect a
    /// running routine.
    template<class Function> void Invoke(Function function, float delay) {
        if (delay == 0)
            function();
        else
            Start(ComponentExtension::ExecuteAfterTime(std::move(function), delay));
    }
    /// Calls the function after `delay` seconds and then every `repeatSpan` seconds, until Stop is called. Both are in
    /// game time.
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
