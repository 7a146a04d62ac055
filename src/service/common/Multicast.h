#pragma once

#include <algorithm>
#include <memory>
#include <mutex>
#include <vector>

#include "engine/core/Event.h"

namespace Quorlimend::Utils {

/// An event of the service layer: handlers that are called together, in the order in which they were added. One that
/// was added twice is called twice, and what a handler throws ends the call. Any thread may add, remove and call; a
/// call keeps to the handlers that were there when it began.
template<class... Arguments> class Multicast {
public:
    using Handler = Zorvan::Callback<Arguments...>;
    using Handlers = std::vector<Handler>;

    void Add(Handler handler) {
        std::lock_guard guard(lock);
        auto changed = std::make_shared<Handlers>(*handlers);
        changed->push_back(std::move(handler));
        handlers = std::move(changed);
    }
    /// Takes away the last one that is equal.
    void Remove(const Handler& handler) {
        std::lock_guard guard(lock);
        const auto found = std::find(handlers->rbegin(), handlers->rend(), handler);
        if (found == handlers->rend()) return;
        auto changed = std::make_shared<Handlers>(*handlers);
        changed->erase(changed->end() - 1 - (found - handlers->rbegin()));
        handlers = std::move(changed);
    }
    void Clear() {
        std::lock_guard guard(lock);
        handlers = std::make_shared<Handlers>();
    }

    std::shared_ptr<const Handlers> Get() const {
        std::lock_guard guard(lock);
        return handlers;
    }
    bool IsEmpty() const { return Get()->empty(); }

    void operator()(Arguments... arguments) const {
        const auto called = Get();
        for (const Handler& handler : *called) handler(arguments...);
    }

private:
    mutable std::mutex lock;
    std::shared_ptr<const Handlers> handlers = std::make_shared<Handlers>();
};

/// Takes all handlers away from each of the events.
template<class... Events> void ClearAll(Events&... events) { (events.Clear(), ...); }

} // namespace Quorlimend::Utils
