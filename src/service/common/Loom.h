#pragma once

#include <functional>
#include <map>
#include <memory>
#include <stdexcept>
#include <thread>

#include "engine/scene/Component.h"
#include "service/common/LoomHelper.h"

namespace OstraCommon::Utils {

/// Something has to wait for the main thread, or run on it, but there is no dispatcher.
class MissingLoomError : public std::logic_error {
public:
    MissingLoomError() : std::logic_error("there is no Loom to run this") {}
};

/// The dispatcher between threads: any thread may queue an action for the main thread or hand one to a worker. It lives
/// on a scene object of its own that outlives all scenes; the first use makes it, which must happen on the main thread.
///
/// Each frame runs first the immediate actions, then the delayed ones that are due, both in the order in which they
/// were queued. Delays are in game time, which stands still while the game is paused. An action that throws ends the
/// pass: those behind it that had come up for this frame are lost.
class Loom final : public Zorvan::Component, public Quorlimend::Utils::ILoom {
    ZORVAN_CLASS(Loom, Zorvan::Component)
public:
    struct DelayedQueueItem {
        float time;
        std::function<void()> action;
    };
    static constexpr int maxThreads = 8;

    Loom();

    /// Returns null once the dispatcher is gone; another one is not made.
    static Loom* GetCurrent();
    static void Initialize();

    /// Any thread. Without a dispatcher an action without delay is dropped, and one with a delay throws a
    /// MissingLoomError. A negative delay is due at once, in the delayed part of the pass.
    static void QueueOnMainThread(std::function<void()> action, float time = 0);
    /// Runs the action on a worker, and waits before that while all are busy. What the action throws is dropped. The
    /// thread belongs to the pool, so the result never holds one.
    static std::thread RunAsync(std::function<void()> a);
    /// Returns how many workers are busy.
    static int GetNumThreads();

    // Routines by number, on the main thread. Each start makes a new run; an older one of the same number goes on, but
    // only the latest can be cancelled.

    using MakeRoutine = std::function<Zorvan::Routine()>;
    /// Registers a routine under a number without starting it. A number that is taken keeps its routine.
    static void AddTask(MakeRoutine s, int id);
    /// Starts the routine that is registered under the number, or registers and starts this one.
    static void AddTaskAndStart(MakeRoutine s, int id);
    static void StartTask(int id);
    /// Stops and forgets a routine that was started; one that was only registered stays.
    static void CancelTask(int id);
    static void ClearAllTask();

    void RunOnMainThread(std::function<void()> action, float delayTime) override {
        QueueOnMainThread(std::move(action), delayTime);
    }
    void RunAsyncThread(std::function<void()> action) override { RunAsync(std::move(action)); }

    void OnCreate() override;
    void OnDisable() override;
    void OnDestroy() override;
    void OnFrame() override;

private:
    /// A thread that is adding an action keeps them alive while the dispatcher is destroyed.
    struct Queues;
    struct Shared;
    std::shared_ptr<Queues> queues;
    std::vector<std::function<void()>> currentActions;
    std::vector<DelayedQueueItem> currentDelayed;

    static Shared& State();
    static std::shared_ptr<Queues> FindQueues();
    void Leave();
    void TakeDelayed();
};

} // namespace OstraCommon::Utils
