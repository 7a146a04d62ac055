#pragma once

#include <coroutine>
#include <exception>

#include "engine/core/Object.h"
#include "engine/core/Pool.h"

namespace Zorvan {

class Component;
class RoutineRun;

/// What a routine waits for. A wait for a time lasts at least until the next frame, even if the time is 0 seconds.
struct Wait {
    enum class For : std::uint8_t { NextFrame, EndOfFrame, PhysicsStep, Seconds, RealSeconds };
    For what = For::NextFrame;
    double seconds = 0;
};

inline Wait NextFrame() { return {Wait::For::NextFrame}; }
/// Waits until this frame has been drawn.
inline Wait EndOfFrame() { return {Wait::For::EndOfFrame}; }
inline Wait NextPhysicsStep() { return {Wait::For::PhysicsStep}; }
/// Waits for a number of seconds in game time, which stands still while the game is paused.
inline Wait Seconds(double seconds) { return {Wait::For::Seconds, seconds}; }
/// Waits for a number of seconds in real time, which goes on while the game is paused.
inline Wait RealSeconds(double seconds) { return {Wait::For::RealSeconds, seconds}; }

/// A coroutine that runs over several frames and waits in between:
///
///     Routine Door::Open() {
///         for (float t = 0; t < 1; t += Time::GetDelta()) {
///             leaf->SetLocalRotation(RotationZ(90 * t));
///             co_await NextFrame();
///         }
///     }
///
/// Start it with Component::StartRoutine. A routine can also run another one and wait for its end: co_await Open();
class [[nodiscard]] Routine {
public:
    struct promise_type {
        RoutineRun* run = nullptr;
        /// The routine that waits for the end of this one, or null.
        std::coroutine_handle<promise_type> outer;
        std::exception_ptr error;

        Routine get_return_object() { return Routine(std::coroutine_handle<promise_type>::from_promise(*this)); }
        std::suspend_always initial_suspend() noexcept { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() { error = std::current_exception(); }

        static void* operator new(std::size_t size) { return PoolAllocate(size); }
        static void operator delete(void* memory, std::size_t size) { PoolFree(memory, size); }

        struct WaitAwaiter {
            promise_type& promise;
            Wait wait;
            bool await_ready() const noexcept { return false; }
            void await_suspend(std::coroutine_handle<>);
            void await_resume() const noexcept {}
        };
        WaitAwaiter await_transform(Wait wait) { return {*this, wait}; }

        struct InnerAwaiter {
            promise_type& promise;
            std::coroutine_handle<promise_type> inner;
            bool await_ready() const noexcept { return !inner; }
            void await_suspend(std::coroutine_handle<>);
            void await_resume() const;
        };
        InnerAwaiter await_transform(const Routine& inner) { return {*this, inner.coroutine}; }
    };

    Routine() = default;
    Routine(Routine&& other) noexcept : coroutine(std::exchange(other.coroutine, nullptr)) {}
    Routine& operator=(Routine&& other) noexcept {
        std::swap(coroutine, other.coroutine);
        return *this;
    }
    ~Routine() {
        if (coroutine) coroutine.destroy();
    }

private:
    friend class RoutineRun;
    explicit Routine(std::coroutine_handle<promise_type> coroutine) : coroutine(coroutine) {}
    std::coroutine_handle<promise_type> coroutine;
};

/// A started routine. It is shared by its RoutineHandles and the list of waiting routines.
class RoutineRun final : public Counted {
public:
    ~RoutineRun() override;

    /// Returns true until the routine has ended or was stopped.
    bool IsRunning() const { return isRunning; }
    /// Stops the routine. If a routine stops itself, it still runs to its next co_await.
    void Stop();

private:
    friend class Component;
    friend class Routines;
    friend struct Routine::promise_type;

    bool isRunning = true;
    bool isInStep = false;
    Wait::For waitsFor = Wait::For::NextFrame;
    /// What the routine waits for, or null while it runs. Points into the memory of the coroutine.
    const Wait* wait = nullptr;
    double due = 0;               ///< The end of the wait, in seconds of game time or real time.
    std::uint64_t waitsSince = 0; ///< The frame in which the wait began.
    std::coroutine_handle<Routine::promise_type> current;
    Routine routine;
    Component* owner = nullptr;
    RoutineRun *previousOfOwner = nullptr, *nextOfOwner = nullptr;

    void Begin(Component* component, Routine started);
    void Step();
    void End();
    void LeaveOwner();
    bool IsDue() const;
};

/// Refers to a started routine, or to none. Stays set after the routine has ended, so call IsRunning to know whether it
/// still runs.
class RoutineHandle {
public:
    RoutineHandle() = default;
    explicit operator bool() const { return static_cast<bool>(run); }
    bool IsRunning() const { return run && run->IsRunning(); }
    /// Stops the routine if it still runs.
    void Stop() {
        if (run) run->Stop();
    }
    void Reset() { run = nullptr; }
    bool operator==(const RoutineHandle& other) const { return run == other.run; }

private:
    friend class Component;
    friend class Routines;
    Ref<RoutineRun> run;
};

/// Contains all routines that are waiting. They continue in the order in which they began to wait.
class Routines {
public:
    /// Starts a routine that belongs to no component. It runs until it ends, or until it is stopped by its handle.
    static RoutineHandle StartFree(Routine routine);

private:
    friend class FrameLoop;
    friend class RoutineRun;
    friend class Scenes;
    static void Enter(RoutineRun& run);
    /// Continues the routines that wait for the given moment of the frame.
    static void Resume(Wait::For moment);
    static void StopAll();
};

} // namespace Zorvan
