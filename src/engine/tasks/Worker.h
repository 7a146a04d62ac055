#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>

#include "engine/tasks/Task.h"

namespace Zorvan {

/// A background thread that runs actions one after the other, in the order in which they were posted. Use it for
/// objects that only one thread may touch. The thread starts with the first action.
class Worker {
public:
    Worker() = default;
    ~Worker() { Stop(); }
    Worker(const Worker&) = delete;

    /// Runs the action on the worker's thread. Exceptions are logged.
    void Post(std::function<void()> action);
    /// Runs the function on the worker's thread. Returns a task for its result or exception.
    template<class Function> auto Run(Function function) -> Task<std::invoke_result_t<Function&>> {
        DeferredTask<std::invoke_result_t<Function&>> work(std::move(function));
        auto task = work.GetTask();
        Post([work = std::move(work)]() mutable { work.Start(); });
        return task;
    }
    /// Waits until the current action has ended, and ends the thread. All other actions are dropped, including those
    /// that are posted later. Their tasks are cancelled.
    void Stop();

private:
    std::mutex lock;
    std::condition_variable hasWork;
    std::deque<std::function<void()>> actions;
    std::thread thread;
    bool isStopped = false;

    void WorkLoop();
};

} // namespace Zorvan
