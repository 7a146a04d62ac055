#include "engine/tasks/Schedule.h"

#include <condition_variable>
#include <map>
#include <mutex>
#include <thread>

#include "engine/core/Assert.h"
#include "engine/tasks/ThreadPool.h"

namespace Zorvan {

namespace {

using Clock = std::chrono::steady_clock;

/// Has a thread that sleeps until the next action is due and then posts it to the ThreadPool, so that no action delays
/// another.
class Scheduler {
public:
    Scheduler() { std::thread(&Scheduler::Loop, this).detach(); }

    void Add(Clock::time_point time, std::function<void()> action) {
        std::lock_guard guard(lock);
        const auto place = actions.emplace(time, std::move(action));
        if (place == actions.begin()) isChanged.notify_one();
    }

private:
    std::mutex lock;
    std::condition_variable isChanged;
    std::multimap<Clock::time_point, std::function<void()>> actions;

    void Loop() {
        std::unique_lock guard(lock);
        for (;;) {
            if (actions.empty()) {
                isChanged.wait(guard);
            } else if (const auto next = actions.begin()->first; next > Clock::now()) {
                isChanged.wait_until(guard, next);
            } else {
                ThreadPool::Post(std::move(actions.extract(actions.begin()).mapped()));
            }
        }
    }
};

} // namespace

void RunAt(Clock::time_point time, std::function<void()> action) {
    // An empty action would fail later, on another thread, where its caller is unknown.
    ZORVAN_ASSERT(action);
    static auto* scheduler = new Scheduler; // never deleted, because its thread runs until the program ends
    scheduler->Add(time, std::move(action));
}

void RunLater(std::chrono::milliseconds time, std::function<void()> action) {
    RunAt(Clock::now() + time, std::move(action));
}

} // namespace Zorvan
