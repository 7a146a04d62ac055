#include "engine/tasks/MainThread.h"

#include <condition_variable>
#include <deque>
#include <exception>
#include <mutex>

#include <unistd.h>

#include "engine/core/Assert.h"
#include "engine/tasks/Task.h"

namespace Zorvan {

namespace {

struct PostedActions {
    std::mutex lock;
    std::condition_variable isPosted;
    std::deque<std::function<void()>> actions;
};

PostedActions& Posted() {
    static auto* posted = new PostedActions; // never deleted, because background threads may still post at exit
    return *posted;
}

/// Removes the first action from the queue, releases the lock and runs the action. The action can therefore post others
/// and wait for them.
void RunFirst(PostedActions& posted, std::unique_lock<std::mutex>& guard) {
    const auto action = std::move(posted.actions.front());
    posted.actions.pop_front();
    guard.unlock();
    try {
        action();
    } catch (...) {
        LogError(std::current_exception());
    }
}

} // namespace

bool MainThread::IsCurrent() {
    thread_local const bool isMain = gettid() == getpid();
    return isMain;
}

void MainThread::Post(std::function<void()> action) {
    ZORVAN_ASSERT(action); // an empty action would fail later, where its caller is unknown
    PostedActions& posted = Posted();
    std::lock_guard guard(posted.lock);
    posted.actions.push_back(std::move(action));
    posted.isPosted.notify_one();
}

void MainThread::RunPosted() {
    ZORVAN_ASSERT(IsCurrent());
    PostedActions& posted = Posted();
    std::unique_lock guard(posted.lock);
    for (std::size_t count = posted.actions.size(); count > 0 && !posted.actions.empty(); --count) {
        RunFirst(posted, guard);
        guard.lock();
    }
}

bool MainThread::RunUntil(const std::function<bool()>& condition, std::chrono::milliseconds time) {
    ZORVAN_ASSERT(IsCurrent());
    const auto end = std::chrono::steady_clock::now() + time;
    PostedActions& posted = Posted();
    while (!condition()) {
        std::unique_lock guard(posted.lock);
        if (!posted.isPosted.wait_until(guard, end, [&] { return !posted.actions.empty(); })) return false;
        RunFirst(posted, guard);
    }
    return true;
}

} // namespace Zorvan
