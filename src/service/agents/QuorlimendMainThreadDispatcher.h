#pragma once

#include <functional>
#include <utility>

#include "engine/scene/Component.h"
#include "engine/tasks/MainThread.h"

namespace DuveRed::Agent {

/// Runs actions on the main thread, for agents that are called on another thread. AgentHub adds this component to its
/// own node.
class QuorlimendMainThreadDispatcher final : public Zorvan::Component {
    ZORVAN_CLASS(QuorlimendMainThreadDispatcher, Zorvan::Component)
public:
    /// Runs the action on the main thread in the next frame, after the actions that were queued earlier. Any thread may
    /// call this.
    static void ExecuteUpdate(std::function<void()> action) {
        if (action) Zorvan::MainThread::Post(std::move(action));
    }
};

} // namespace DuveRed::Agent
