#include "engine/scene/Routine.h"

#include "engine/core/Assert.h"
#include "engine/core/Log.h"
#include "engine/scene/Component.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Time.h"

namespace Zorvan {

namespace {

/// The waiting routines, grouped by the moment of the frame in which they continue. Those that wait for a time are in
/// `frame`.
struct Waiting {
    std::vector<Ref<RoutineRun>> frame, endOfFrame, physicsStep;
};

Waiting& Waits() {
    static Waiting* waiting = new Waiting; // never deleted, because static objects may still stop routines at exit
    return *waiting;
}

std::vector<Ref<RoutineRun>>& ListFor(Wait::For what) {
    if (what == Wait::For::EndOfFrame) return Waits().endOfFrame;
    if (what == Wait::For::PhysicsStep) return Waits().physicsStep;
    return Waits().frame;
}

} // namespace

void Routine::promise_type::WaitAwaiter::await_suspend(std::coroutine_handle<>) { promise.run->wait = &wait; }

void Routine::promise_type::InnerAwaiter::await_suspend(std::coroutine_handle<>) {
    ZORVAN_ASSERT(!inner.promise().run); // co_await a routine only once
    inner.promise().run = promise.run;
    inner.promise().outer = std::coroutine_handle<promise_type>::from_promise(promise);
    promise.run->current = inner;
}

void Routine::promise_type::InnerAwaiter::await_resume() const {
    if (inner && inner.promise().error) std::rethrow_exception(inner.promise().error);
}

RoutineRun::~RoutineRun() = default;

void RoutineRun::Begin(Component* component, Routine started) {
    routine = std::move(started);
    current = routine.coroutine;
    if (!current) {
        isRunning = false;
        return;
    }
    current.promise().run = this;
    owner = component;
    if (owner) {
        nextOfOwner = owner->firstRoutine;
        if (nextOfOwner) nextOfOwner->previousOfOwner = this;
        owner->firstRoutine = this;
    }
    Step();
}

void RoutineRun::Step() {
    const Ref<RoutineRun> alive = this;
    isInStep = true;
    wait = nullptr;
    while (isRunning && !wait) {
        const auto running = current;
        running.resume();
        if (!running.done()) continue; // the routine has set `wait`, or awaits another one, which is now `current`
        if (running.promise().outer) {
            current = running.promise().outer;
            continue;
        }
        if (running.promise().error) {
            try {
                std::rethrow_exception(running.promise().error);
            } catch (const std::exception& error) {
                if (owner)
                    FrameLoop::ReportThrown(*owner, "routine", error);
                else
                    Log::Exception(error);
            }
        }
        isRunning = false;
    }
    isInStep = false;
    if (isRunning)
        Routines::Enter(*this);
    else
        End();
}

void RoutineRun::Stop() {
    if (!isRunning) return;
    const Ref<RoutineRun> alive = this;
    isRunning = false;
    LeaveOwner(); // at once, because the owner may be deleted before the running step ends
    if (!isInStep) End();
}

void RoutineRun::LeaveOwner() {
    if (!owner) return;
    if (previousOfOwner)
        previousOfOwner->nextOfOwner = nextOfOwner;
    else
        owner->firstRoutine = nextOfOwner;
    if (nextOfOwner) nextOfOwner->previousOfOwner = previousOfOwner;
    owner = nullptr;
    previousOfOwner = nextOfOwner = nullptr;
}

void RoutineRun::End() {
    const Ref<RoutineRun> alive = this;
    LeaveOwner();
    Routine ended = std::move(routine); // destroys the coroutine with its local variables
}

bool RoutineRun::IsDue() const {
    switch (waitsFor) {
    case Wait::For::EndOfFrame:
    case Wait::For::PhysicsStep: return true;
    case Wait::For::NextFrame: return waitsSince < Time::GetFrame();
    case Wait::For::Seconds: return waitsSince < Time::GetFrame() && Time::GetNow() >= due;
    case Wait::For::RealSeconds: return waitsSince < Time::GetFrame() && Time::GetRealNow() >= due;
    }
    return true;
}

RoutineHandle Routines::StartFree(Routine routine) {
    RoutineHandle handle;
    handle.run = MakeRef<RoutineRun>();
    Ref<RoutineRun>(handle.run)->Begin(nullptr, std::move(routine));
    return handle;
}

void Routines::Enter(RoutineRun& run) {
    run.waitsFor = run.wait->what;
    run.waitsSince = Time::GetFrame();
    if (run.waitsFor == Wait::For::Seconds) run.due = Time::GetNow() + run.wait->seconds;
    if (run.waitsFor == Wait::For::RealSeconds) run.due = Time::GetRealNow() + run.wait->seconds;
    ListFor(run.waitsFor).push_back(&run);
}

void Routines::Resume(Wait::For moment) {
    std::vector<Ref<RoutineRun>>& list = ListFor(moment);
    const std::size_t count = list.size(); // routines that are added from here on continue the next time
    std::size_t kept = 0;
    for (std::size_t i = 0; i < count; ++i) {
        // Routines are scattered in memory, so this loads the next ones into the cache while the current one runs.
        if (i + 8 < count) __builtin_prefetch(list[i + 8].Get());
        if (i + 4 < count && list[i + 4]->isRunning) __builtin_prefetch(list[i + 4]->current.address());
        const Ref<RoutineRun> run = std::move(list[i]);
        if (!run->isRunning) continue;
        if (run->IsDue())
            run->Step();
        else
            list[kept++] = run;
    }
    list.erase(list.begin() + static_cast<std::ptrdiff_t>(kept), list.begin() + static_cast<std::ptrdiff_t>(count));
}

void Routines::StopAll() {
    for (Wait::For what : {Wait::For::NextFrame, Wait::For::EndOfFrame, Wait::For::PhysicsStep}) {
        const auto list = std::exchange(ListFor(what), {});
        for (const Ref<RoutineRun>& run : list) run->Stop();
    }
}

} // namespace Zorvan
