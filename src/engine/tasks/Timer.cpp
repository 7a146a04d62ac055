/*
 * Builds timers and delays on the scheduler of RunAt and RunLater. A Timer shares its Run with the
 * scheduled actions through weak pointers, and each due action arms the next one before it calls
 * the function. Scheduled actions cannot be withdrawn, so outdated ones are recognized and ignored
 * when they come due.
 */
#include "engine/tasks/Timer.h"

#include <atomic>
#include <mutex>

#include "engine/core/Assert.h"
#include "engine/tasks/Schedule.h"

namespace Zorvan {

struct Timer::Run : std::enable_shared_from_this<Timer::Run> {
    std::chrono::milliseconds interval;
    std::function<void()> function;
    bool repeats;

    std::mutex lock;
    bool isRunning = false;
    /// The number of calls of Start. Each scheduled action stores this number, and is ignored if Start was called again
    /// since then.
    int start = 0;

    void Arm(std::chrono::steady_clock::time_point time) {
        RunAt(time, [weak = weak_from_this(), time, mine = start] {
            // The function is called after IsDue has released the lock, so it may itself call
            // Start or Stop.
            if (const auto run = weak.lock(); run && run->IsDue(time, mine)) run->function();
        });
    }
    // Decides whether a scheduled action still counts. A timer that does not repeat stops running
    // here, before its call, so the function can start it again.
    bool IsDue(std::chrono::steady_clock::time_point time, int of) {
        std::lock_guard guard(lock);
        if (!isRunning || start != of) return false;
        isRunning = repeats;
        // Counts from the planned time, so delays do not add up: with an interval of 100 ms, an
        // action planned for 1000 that runs at 1007 is followed by one at 1100.
        if (repeats) Arm(time + interval);
        return true;
    }
};

Timer::Timer(std::chrono::milliseconds interval, std::function<void()> function, bool repeats)
    : run(std::make_shared<Run>()) {
    ZORVAN_ASSERT(function); // an empty function would fail later, on another thread
    run->interval = std::max(interval, std::chrono::milliseconds(1));
    run->function = std::move(function);
    run->repeats = repeats;
}

// A call in progress holds its own reference to Run, so its function outlives the timer.
Timer::~Timer() { Stop(); }

void Timer::Start() {
    std::lock_guard guard(run->lock);
    if (run->isRunning) return;
    run->isRunning = true;
    ++run->start;
    run->Arm(std::chrono::steady_clock::now() + run->interval);
}

void Timer::Stop() {
    std::lock_guard guard(run->lock);
    run->isRunning = false;
}

bool Timer::IsRunning() const {
    std::lock_guard guard(run->lock);
    return run->isRunning;
}

// The timer and the token compete to end the same task. The first one wins, and the later call
// changes nothing.
Task<> Delay(std::chrono::milliseconds time, CancellationToken cancellation) {
    Completion<> end;
    const auto registration = cancellation.OnCancelled([end] { end.SetCancelled(); });
    RunLater(time, [end] { end.SetResult(); });
    co_await end.GetTask().OnAnyThread();
}

} // namespace Zorvan
