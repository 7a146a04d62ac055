#pragma once

#include <functional>

#include "engine/tasks/Task.h"

namespace Zorvan {

/// Background threads for short work. A new one starts when all others are busy, so work that blocks never holds up
/// other work.
class ThreadPool {
public:
    /// Runs the action in the background. What it throws is logged.
    static void Post(std::function<void()> action);

    /// Runs the function in the background and gives what it returns or throws.
    template<class Function> static auto Run(Function function) -> Task<std::invoke_result_t<Function&>> {
        DeferredTask<std::invoke_result_t<Function&>> work(std::move(function));
        auto task = work.GetTask();
        Post([work = std::move(work)]() mutable { work.Start(); });
        return task;
    }
};

} // namespace Zorvan
