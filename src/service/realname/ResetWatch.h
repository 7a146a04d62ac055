#pragma once

#include <cstdint>

#include "engine/tasks/Task.h"

namespace Quorlimend::RealName {

/// This ends work that was begun before a ServiceReset.
class Abandoned : public Zorvan::TaskCancelled {};

/// Work that waits for a server or a timer keeps one of these, so that it cannot reach from one test into the next. The
/// game itself never resets.
class ResetWatch {
public:
    ResetWatch();
    /// Throws Abandoned when there was a reset since the watch was made.
    void ThrowIfReset() const;

private:
    std::uint32_t resetsBefore;
};

/// Passes on how a task ends, unless there was a reset in the meantime.
template<class T> Zorvan::Task<T> UnlessReset(Zorvan::Task<T> task) {
    const ResetWatch watch;
    co_await Zorvan::Race(task);
    watch.ThrowIfReset();
    co_return task.GetResult();
}

} // namespace Quorlimend::RealName
