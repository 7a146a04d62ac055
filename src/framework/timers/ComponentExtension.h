#pragma once

#include <utility>

#include "engine/scene/Component.h"

/// Calls that happen later, and the switch of a node. Delays count in game time, which stands still while the game is
/// paused, or in real time when asked. Whatever is started here ends with the component's node.
namespace Zorvan::Runtime::ComponentExtension {

inline void ActiveObject(Node& node, bool value) { node.SetActive(value); }
inline void ActiveObject(Component& component, bool value) { component.GetNode().SetActive(value); }

inline Wait WaitFor(float seconds, bool unscaledTime) { return unscaledTime ? RealSeconds(seconds) : Seconds(seconds); }

// Each of these routines keeps the function in its own frame, so that a timer costs one small piece of pooled memory.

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

/// Calls the function once, after so many seconds. Without a delay that happens before the call returns, and the handle
/// is empty.
template<class Function>
RoutineHandle Invoke(Component& component, Function function, float time, bool unscaledTime = false) {
    if (time == 0) {
        function();
        return {};
    }
    return component.StartRoutine(ExecuteAfterTime(std::move(function), time, unscaledTime));
}

/// Calls the function again and again, for the first time after so many seconds, at the earliest in the next frame.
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
