#pragma once

#include <functional>
#include <memory>

namespace Zorvan {

/// Background work of which only so many actions run at a time. Whoever brings one more waits until a worker is free.
class WorkerPool {
public:
    explicit WorkerPool(int maxWorkers = 8);

    /// Hands the action to a worker. What it throws is dropped, and its worker is free again.
    void Run(std::function<void()> action);
    int GetBusyCount() const;

private:
    struct State;
    std::shared_ptr<State> state;
};

} // namespace Zorvan
