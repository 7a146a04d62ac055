#pragma once

#include <functional>

#include "engine/tasks/Task.h"

namespace Zorvan {

/// Runs work on background threads. If all threads are busy, starts a new one, so that work which blocks does not delay
/// other work.
class ThreadPool {
public:
    /// Runs the action on a background thread. Exceptions are logged.
    static void Post(std::function<void()> action);

    /// Runs the function on a background thread. Returns a task for its result or exception.
    template<class Function> static auto Run(Function function) -> Task<std::invoke_result_t<Function&>> {
        DeferredTask<std::invoke_result_t<Function&>> work(std::move(function));
        auto task = work.GetTask();
        Post([work = std::move(work)]() mutable { work.Start(); });
        return task;
    }
};

} // namespace Zorvan
