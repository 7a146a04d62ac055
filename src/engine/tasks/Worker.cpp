#include "engine/tasks/Worker.h"

#include "engine/core/Assert.h"

namespace Zorvan {

void Worker::Post(std::function<void()> action) {
    ZORVAN_ASSERT(action); // an empty action would fail later, on the worker's thread
    std::lock_guard guard(lock);
    if (isStopped) return;
    actions.push_back(std::move(action));
    if (!thread.joinable()) thread = std::thread(&Worker::WorkLoop, this);
    hasWork.notify_one();
}

void Worker::Stop() {
    std::deque<std::function<void()>> dropped;
    {
        std::lock_guard guard(lock);
        isStopped = true;
        dropped.swap(actions);
        hasWork.notify_one();
    }
    dropped.clear();
    // An action must not stop its own worker, since it would wait for itself.
    ZORVAN_ASSERT(thread.get_id() != std::this_thread::get_id());
    if (thread.joinable()) thread.join();
}

void Worker::WorkLoop() {
    std::unique_lock guard(lock);
    for (;;) {
        hasWork.wait(guard, [this] { return isStopped || !actions.empty(); });
        if (isStopped) return;
        auto action = std::move(actions.front());
        actions.pop_front();
        guard.unlock();
        try {
            action();
        } catch (...) {
            LogError(std::current_exception());
        }
        action = nullptr;
        guard.lock();
    }
}

} // namespace Zorvan
