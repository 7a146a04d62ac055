/*
 * Keeps the running routine in one handle, which StartTask fills and which Stop or the end of
 * RunToEnd empties.
 */
#include "framework/timers/CoroutineTask.h"

namespace Zorvan::Runtime {

void CoroutineTask::StartTask(Routine routine) {
    if (handle && !restart) return;
    Stop();
    obj->StartRoutine(handle, std::move(routine));
}

void CoroutineTask::Stop() {
    handle.Stop();
    handle.Reset();
}

Routine CoroutineTask::RunToEnd(Routine routine) {
    co_await routine;
    handle.Reset();
}

} // namespace Zorvan::Runtime
