#pragma once

#include <limits>

#include "engine/scene/Routine.h"
#include "engine/scene/Time.h"
#include "engine/tasks/Task.h"

namespace Zorvan::Runtime {

/// Lets a routine wait for background work, for at most so many seconds of real time. The work itself goes on.
template<class T> Routine AwaitTask(Task<T> task, double timeLimit = std::numeric_limits<double>::infinity()) {
    const double end = Time::GetRealNow() + timeLimit;
    while (!task.IsFinished() && Time::GetRealNow() < end) co_await NextFrame();
}

} // namespace Zorvan::Runtime
