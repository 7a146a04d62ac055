#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>

#include "engine/tasks/Task.h"

namespace Zorvan {

/// One background thread that does its work in the order in which it comes, for things that only one thread may touch.
/// The thread starts with the first piece of work.
class Worker {
public:
    Worker() = default;
    ~Worker() { Stop(); }
    Worker(const Worker&) = delete;

    /// What the action throws is logged.
    void Post(std::function<void()> action);
    /// Runs the function on the worker's thread and gives what it returns or throws.
    template<class Function> auto Run(Function function) -> Task<std::invoke_result_t<Function&>> {
        DeferredTask<std::invoke_result_t<Function&>> work(std::move(function));
        auto task = work.GetTask();
        Post([work = std::move(work)]() mutable { work.Start(); });
        return task;
    }
    /// Finishes the action that runs, drops the others and waits for the thread to end. Tasks of dropped work are
    /// cancelled, as is everything that comes later.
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
