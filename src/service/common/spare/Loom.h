#pragma once

#include <functional>
#include <map>
#include <memory>
#include <stdexcept>
#include <thread>

#include "engine/scene/Component.h"
#include "service/common/LoomHelper.h"

namespace OstraCommon::Utils {

/// Thrown if something should run on the main thread, but there is no Loom.
class MissingLoomError : public std::logic_error {
public:
    MissingLoomError() : std::logic_error("there is no Loom to run this") {}
};

/// Runs actions on the main thread or on background threads. The first call creates the only instance and must come
/// from the main thread. The instance survives changes of the scene. The game never uses this class.
///
/// Each frame first runs the actions without a delay, and then the delayed actions that are due. Both run in the order
/// in which they were queued. Delays are in game time, which stands still while the game is paused. If an action
/// throws, the remaining actions of this frame are lost.
class Loom final : public Zorvan::Component, public Quorlimend::Utils::ILoom {
    ZORVAN_CLASS(Loom, Zorvan::Component)
public:
    struct DelayedQueueItem {
        float time;
        std::function<void()> action;
    };
    static constexpr int maxThreads = 8;

    Loom();

    /// Returns the only instance. The first call on the main thread creates it. Returns null after the instance was
    /// destroyed.
    static Loom* GetCurrent();
    static void Initialize();

    /// Runs the action on the main thread after `time` seconds of game time, or in the next frame if the time is 0. Any
    /// thread may call this.
    ///
    /// If there is no Loom, a call with a delay throws a MissingLoomError, and a call without a delay does nothing.
    static void QueueOnMainThread(std::function<void()> action, float time = 0);
    /// Runs the action on a background thread. Waits while all background threads are busy. Exceptions from the action
    /// are ignored. Always returns an empty std::thread, since the background threads belong to a pool.
    static std::thread RunAsync(std::function<void()> a);
    /// Returns the number of background threads that are busy.
    static int GetNumThreads();

    // The functions below start routines on the main thread by their numbers. Each start runs the routine again. Older
    // runs with the same number continue, but only the latest run can be cancelled.

    using MakeRoutine = std::function<Zorvan::Routine()>;
    /// Registers a routine under a number without starting it. Does nothing if the number is taken.
    static void AddTask(MakeRoutine s, int id);
    /// Starts the routine that is registered under this number. If there is no such routine, registers s first.
    static void AddTaskAndStart(MakeRoutine s, int id);
    static void StartTask(int id);
    /// Stops the latest run of the routine with this number and removes the routine. Does nothing if the routine was
    /// never started.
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
    /// The queued actions. Shared, so that another thread can still add an action while the Loom is being destroyed.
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
