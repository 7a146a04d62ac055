/*
 * Runs posted actions on detached threads that share one queue. Post wakes an idle thread if there
 * are enough of them for the queue, and otherwise starts a new one. A thread takes actions until
 * it has found none for MaxIdleTime, and then ends.
 */
#include "engine/tasks/ThreadPool.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

#include "engine/core/Assert.h"

namespace Zorvan {

namespace {

class Pool {
public:
    void Post(std::function<void()> action) {
        std::lock_guard guard(lock);
        actions.push_back(std::move(action));
        // A woken thread counts as idle until it holds the lock again, so the queue length
        // matters. With one idle thread, a first action wakes it (1 <= 1), and a second one posted
        // right after starts a thread (2 > 1).
        if (actions.size() <= idle)
            hasWork.notify_one();
        else
            std::thread(&Pool::Loop, this).detach();
    }

private:
    static constexpr std::chrono::seconds MaxIdleTime{10};

    std::mutex lock;
    std::condition_variable hasWork;
    std::deque<std::function<void()>> actions;
    std::size_t idle = 0;

    void Loop() {
        std::unique_lock guard(lock);
        for (;;) {
            ++idle;
            const bool isCalled = hasWork.wait_for(guard, MaxIdleTime, [this] { return !actions.empty(); });
            --idle;
            if (!isCalled) return;
            auto action = std::move(actions.front());
            actions.pop_front();
            guard.unlock();
            Run(action);
            // Destroys what the action captured before the lock is taken, since a destructor there
            // may call Post.
            action = nullptr;
            guard.lock();
        }
    }

    static void Run(const std::function<void()>& action) {
        try {
            action();
        } catch (...) {
            LogError(std::current_exception());
        }
    }
};

} // namespace

void ThreadPool::Post(std::function<void()> action) {
    // An empty action would fail later, on another thread, where its caller is unknown.
    ZORVAN_ASSERT(action);
    static auto* pool = new Pool; // never deleted, because its threads run until the program ends
    pool->Post(std::move(action));
}

} // namespace Zorvan
