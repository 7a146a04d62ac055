#pragma once

#include <utility>

#include "engine/scene/Component.h"

/// Functions that call other functions later, or activate and deactivate a node. Delays are in seconds of game time, or
/// of real time if unscaledTime is true. All timers end with the component's node.
namespace Zorvan::Runtime::ComponentExtension {

inline void ActiveObject(Node& node, bool value) { node.SetActive(value); }
inline void ActiveObject(Component& component, bool value) { component.GetNode().SetActive(value); }

inline Wait WaitFor(float seconds, bool unscaledTime) { return unscaledTime ? RealSeconds(seconds) : Seconds(seconds); }

// Each of these routines stores the function in its own coroutine frame, so that a timer needs only one allocation from
// a pool.

template<class Function> Routine ExecuteAfterTime(Function function, float delay, bool unscaledTime = false) {
    co_await WaitFor(delay, unscaledTime);
    function();
}
template<class Function>
Routine ExecuteLoopAfterTime(Function function, float delay, float repeatSpan, bool unscaledTime = false) {
    co_await WaitFor(delay, unscaledTime);
    for (;;) {
        function();
        co_await WaitFor(repeatSpan, unscaledTime);
    }
}
template<class Function> Routine ExecuteNextFrame(Function function) {
    co_await EndOfFrame();
    function();
}

/// Calls the function once, after `time` seconds. If `time` is 0, calls it at once and returns an empty handle.
template<class Function>
RoutineHandle Invoke(Component& component, Function function, float time, bool unscaledTime = false) {
    if (time == 0) {
        function();
        return {};
    }
    return component.StartRoutine(ExecuteAfterTime(std::move(function), time, unscaledTime));
}

/// Calls the function repeatedly: first after `time` seconds, but not before the next frame, and then every
/// `repeatSpan` seconds.
template<class Function> RoutineHandle InvokeRepeating(Component& component, Function function, float time,
                                                       float repeatSpan, bool unscaledTime = false) {
    return component.StartRoutine(ExecuteLoopAfterTime(std::move(function), time, repeatSpan, unscaledTime));
}

/// Calls the function at the end of this frame, after everything has been rendered.
template<class Function> RoutineHandle InvokeNextFrame(Component& component, Function function) {
    return component.StartRoutine(ExecuteNextFrame(std::move(function)));
}

inline void CancelInvoke(Component& component, const RoutineHandle& handle) { component.StopRoutine(handle); }

} // namespace Zorvan::Runtime::ComponentExtension
