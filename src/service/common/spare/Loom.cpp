/*
 * Hands actions from any thread to the main thread, and runs background work on a pool.
 * QueueOnMainThread puts actions into the Queues of the current Loom, and OnFrame takes them out
 * and runs them. State() holds what outlives a Loom: the pool, the numbered routines and the
 * pointer to the current Loom. OnCreate sets that pointer, and OnDisable and OnDestroy clear it.
 * After that, Initialize creates no second Loom, since its flag stays set.
 */
#include "service/common/spare/Loom.h"

#include <atomic>
#include <mutex>
#include <vector>

#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/tasks/MainThread.h"
#include "engine/tasks/WorkerPool.h"

namespace OstraCommon::Utils {

using namespace Zorvan;

ZORVAN_REGISTER(Loom);

namespace {

/// Runs the routine that `make` creates. Keeps `make` until the routine ends, since the routine may use its captures.
Routine Run(Loom::MakeRoutine make) { co_await make(); }

} // namespace

struct Loom::Queues {
    std::mutex actionsLock;
    std::vector<std::function<void()>> actions;
    std::mutex delayedLock;
    std::vector<DelayedQueueItem> delayed;
};

struct Loom::Shared {
    std::atomic<bool> initialized = false;
    /// A copy of the game time. Threads other than the main thread read this, since they must not read the clock.
    std::atomic<float> now = 0;
    WorkerPool workers{maxThreads};

    std::mutex currentLock;
    std::shared_ptr<Queues> currentQueues;

    // Main thread only.
    Ptr<Loom> current;
    std::map<int, MakeRoutine> tasks;
    std::map<int, RoutineHandle> runs;

    float GetNow() const { return MainThread::IsCurrent() ? static_cast<float>(Time::GetNow()) : now.load(); }
    void SetCurrent(Loom* loom) {
        current = loom;
        std::lock_guard guard(currentLock);
        currentQueues = loom ? loom->queues : nullptr;
    }
    Loom& NeedCurrent() const {
        ZORVAN_ASSERT(MainThread::IsCurrent());
        if (!current) throw MissingLoomError();
        return *current;
    }
    void Start(int id) { NeedCurrent().StartRoutine(runs[id], Run(tasks.at(id))); }
};

Loom::Shared& Loom::State() {
    static auto* state = new Shared; // never freed, since workers may use it until the program ends
    return *state;
}

Loom::Loom() : queues(std::make_shared<Queues>()) {}

void Loom::Initialize() {
    // A call from another thread leaves the flag unset, so a later call on the main thread can
    // still create the Loom.
    if (State().initialized || !MainThread::IsCurrent() || Scenes::IsQuitting()) return;
    State().initialized = true;
    Node& node = Node::Make("Loom");
    node.Add<Loom>();
    Scenes::Keep(node);
}

Loom* Loom::GetCurrent() {
    Initialize();
    return State().current;
}

std::shared_ptr<Loom::Queues> Loom::FindQueues() {
    Initialize();
    std::lock_guard guard(State().currentLock);
    return State().currentQueues;
}

void Loom::QueueOnMainThread(std::function<void()> action, float time) {
    const auto queues = FindQueues();
    if (time != 0) {
        if (!queues) throw MissingLoomError();
        std::lock_guard guard(queues->delayedLock);
        // Stores the due time, not the delay: a call at game time 12 with a time of 3 is due at
        // 15.
        queues->delayed.push_back({State().GetNow() + time, std::move(action)});
    } else if (queues) {
        std::lock_guard guard(queues->actionsLock);
        queues->actions.push_back(std::move(action));
    }
}

std::thread Loom::RunAsync(std::function<void()> a) {
    Initialize();
    State().workers.Run(std::move(a));
    return {};
}

int Loom::GetNumThreads() { return State().workers.GetBusyCount(); }

void Loom::AddTask(MakeRoutine s, int id) { State().tasks.emplace(id, std::move(s)); }

void Loom::AddTaskAndStart(MakeRoutine s, int id) {
    Initialize();
    // Throws before AddTask, so that no routine is registered if there is no Loom.
    State().NeedCurrent();
    AddTask(std::move(s), id);
    State().Start(id);
}

void Loom::StartTask(int id) {
    Initialize();
    if (State().tasks.contains(id)) State().Start(id);
}

void Loom::CancelTask(int id) {
    if (!State().runs.contains(id)) return;
    State().NeedCurrent();
    State().runs.extract(id).mapped().Stop();
    State().tasks.erase(id);
}

// Goes through the runs, so routines that were added but never started stay registered. The loop
// ends because CancelTask removes one run each time.
void Loom::ClearAllTask() {
    while (!State().runs.empty()) CancelTask(State().runs.begin()->first);
}

void Loom::OnCreate() {
    State().initialized = true;
    State().now = static_cast<float>(Time::GetNow());
    State().SetCurrent(this);
}

void Loom::OnDisable() { Leave(); }

void Loom::OnDestroy() { Leave(); }

void Loom::Leave() {
    // Only the current Loom clears the pointer, so an older one that is destroyed late cannot
    // detach its successor.
    if (State().current.Get() == this) State().SetCurrent(nullptr);
}

void Loom::OnFrame() {
    State().now = static_cast<float>(Time::GetNow());
    currentActions.clear();
    {
        std::lock_guard guard(queues->actionsLock);
        // Swapping under the lock lets the actions run without it, so an action can itself queue
        // another without a deadlock. That one waits for the next frame.
        currentActions.swap(queues->actions);
    }
    for (const auto& action : currentActions) action();

    currentDelayed.clear();
    TakeDelayed();
    for (const auto& item : currentDelayed) item.action();
}

void Loom::TakeDelayed() {
    std::lock_guard guard(queues->delayedLock);
    const float now = State().now;
    // Due items keep their queue order, whatever their times. If items for 9 and 8 were queued in
    // that order, the item for 9 runs first at time 10.
    std::erase_if(queues->delayed, [&](DelayedQueueItem& item) {
        if (item.time > now) return false;
        currentDelayed.push_back(std::move(item));
        return true;
    });
}

} // namespace OstraCommon::Utils
