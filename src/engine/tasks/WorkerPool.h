#pragma once

#include <functional>
#include <memory>

namespace Zorvan {

/// Runs actions on background threads, but only a limited number at the same time.
class WorkerPool {
public:
    explicit WorkerPool(int maxWorkers = 8);

    /// Runs the action on a background thread. If too many actions are running, blocks until one of them has ended.
    /// Exceptions of the action are ignored.
    void Run(std::function<void()> action);
    int GetBusyCount() const;

private:
    struct State;
    std::shared_ptr<State> state;
};

} // namespace Zorvan
