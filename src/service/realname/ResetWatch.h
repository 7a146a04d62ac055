#pragma once

#include <cstdint>

#include "engine/tasks/Task.h"

namespace Quorlimend::RealName {

/// Thrown in a task that was started before a ServiceReset.
class Abandoned : public Zorvan::TaskCancelled {};

/// Notices a ServiceReset while a task waits for a server or a timer. The task can then stop instead of continuing in
/// the next test. The game itself never resets.
class ResetWatch {
public:
    ResetWatch();
    /// Throws Abandoned if there was a ServiceReset since this object was created.
    void ThrowIfReset() const;

private:
    std::uint32_t resetsBefore;
};

/// Returns the result of the task, or throws Abandoned if there was a ServiceReset while the task was running.
template<class T> Zorvan::Task<T> UnlessReset(Zorvan::Task<T> task) {
    const ResetWatch watch;
    co_await Zorvan::Race(task);
    watch.ThrowIfReset();
    co_return task.GetResult();
}

} // namespace Quorlimend::RealName
