/*
 * Limits how many actions run at once by counting places. Run takes a place on the caller's thread
 * before it posts to the ThreadPool, and the posted action gives it back at its end.
 */
#include "engine/tasks/WorkerPool.h"

#include <condition_variable>
#include <mutex>

#include "engine/core/Assert.h"
#include "engine/tasks/ThreadPool.h"

namespace Zorvan {

struct WorkerPool::State {
    const int maxWorkers;
    std::mutex lock;
    std::condition_variable isFree;
    int busy = 0;

    explicit State(int maxWorkers) : maxWorkers(maxWorkers) {}
    void Enter() {
        std::unique_lock guard(lock);
        isFree.wait(guard, [this] { return busy < maxWorkers; });
        ++busy;
    }
    void Leave() {
        std::lock_guard guard(lock);
        --busy;
        isFree.notify_one();
    }
};

WorkerPool::WorkerPool(int maxWorkers) : state(std::make_shared<State>(maxWorkers)) {
    ZORVAN_ASSERT(maxWorkers > 0); // otherwise Run would never return
}

void WorkerPool::Run(std::function<void()> action) {
    state->Enter();
    // The action shares the state, so the WorkerPool may be destroyed while actions still run.
    ThreadPool::Post([state = state, action = std::move(action)] {
        // An exception must not skip Leave, or its place would stay taken and Run could finally
        // block forever.
        try {
            action();
        } catch (...) {
        }
        state->Leave();
    });
}

int WorkerPool::GetBusyCount() const {
    std::lock_guard guard(state->lock);
    return state->busy;
}

} // namespace Zorvan
