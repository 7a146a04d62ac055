#pragma once

#include <coroutine>
#include <exception>

#include "engine/core/Object.h"
#include "engine/core/Pool.h"

namespace Zorvan {

class Component;
class RoutineRun;

/// What a routine waits for. Every wait takes at least until the next frame, one of no seconds too.
struct Wait {
    enum class For : std::uint8_t { NextFrame, EndOfFrame, PhysicsStep, Seconds, RealSeconds };
    For what = For::NextFrame;
    double seconds = 0;
};

inline Wait NextFrame() { return {Wait::For::NextFrame}; }
/// Waits until everything of this frame has been drawn.
inline Wait EndOfFrame() { return {Wait::For::EndOfFrame}; }
inline Wait NextPhysicsStep() { return {Wait::For::PhysicsStep}; }
/// Waits for so many seconds of game time, which stands still while the game is paused.
inline Wait Seconds(double seconds) { return {Wait::For::Seconds, seconds}; }
inline Wait RealSeconds(double seconds) { return {Wait::For::RealSeconds, seconds}; }

/// Work that goes on over several frames, written as one function that waits in between:
///
///     Routine Door::Open() {
///         for (float t = 0; t < 1; t += Time::GetDelta()) {
///             leaf->SetLocalRotation(RotationZ(90 * t));
///             co_await NextFrame();
///         }
///     }
///
/// Component::StartRoutine runs it. A routine may also wait for another one: co_await Open();
class [[nodiscard]] Routine {
public:
    struct promise_type {
        RoutineRun* run = nullptr;
        /// The routine that waits for this one.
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

/// A routine that was started, held by its owner's handles and by the scheduler.
class RoutineRun final : public Counted {
public:
    ~RoutineRun() override;

    /// Returns true until the routine has ended or was stopped.
    bool IsRunning() const { return isRunning; }
    /// Ends the routine. One that stops itself finishes its step and never goes on.
    void Stop();

private:
    friend class Component;
    friend class Routines;
    friend struct Routine::promise_type;

    bool isRunning = true;
    bool isInStep = false;
    Wait::For waitsFor = Wait::For::NextFrame;
    /// What the routine waits for, kept by itself, or null while it is in a step.
    const Wait* wait = nullptr;
    double due = 0;               ///< The time at which a wait for seconds ends, on its clock.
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

/// Refers to a started routine. Empty when nothing was started; test IsRunning to know whether it still runs.
class RoutineHandle {
public:
    RoutineHandle() = default;
    explicit operator bool() const { return static_cast<bool>(run); }
    bool IsRunning() const { return run && run->IsRunning(); }
    /// Ends the routine if it still runs.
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

/// All routines that wait, in the order in which they began to.
class Routines {
public:
    /// Starts a routine that belongs to no component and ends only by itself or by its handle.
    static RoutineHandle StartFree(Routine routine);

private:
    friend class FrameLoop;
    friend class RoutineRun;
    friend class Scenes;
    static void Enter(RoutineRun& run);
    /// Lets those go on that waited for this moment of the frame.
    static void Resume(Wait::For moment);
    static void StopAll();
};

} // namespace Zorvan
