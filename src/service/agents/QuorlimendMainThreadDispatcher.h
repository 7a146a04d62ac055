#pragma once

#include <functional>
#include <utility>

#include "engine/scene/Component.h"
#include "engine/tasks/MainThread.h"

namespace DuveRed::Agent {

/// The agents' way to the main thread. It sits on the hub's node and leaves the queueing to the engine.
class QuorlimendMainThreadDispatcher final : public Zorvan::Component {
    ZORVAN_CLASS(QuorlimendMainThreadDispatcher, Zorvan::Component)
public:
    /// Runs the action in the next frame, after those that were queued before it. Any thread may call this.
    static void ExecuteUpdate(std::function<void()> action) {
        if (action) Zorvan::MainThread::Post(std::move(action));
    }
};

} // namespace DuveRed::Agent
