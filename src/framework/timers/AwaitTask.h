#pragma once

#include <limits>

#include "engine/scene/Routine.h"
#include "engine/scene/Time.h"
#include "engine/tasks/Task.h"

namespace Zorvan::Runtime {

/// A routine that waits until a task has finished, but at most for timeLimit seconds of real time. The task itself
/// continues after that.
template<class T> Routine AwaitTask(Task<T> task, double timeLimit = std::numeric_limits<double>::infinity()) {
    const double end = Time::GetRealNow() + timeLimit;
    while (!task.IsFinished() && Time::GetRealNow() < end) co_await NextFrame();
}

} // namespace Zorvan::Runtime
