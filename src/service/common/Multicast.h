#pragma once

#include <algorithm>
#include <memory>
#include <mutex>
#include <vector>

#include "engine/core/Event.h"

namespace Quorlimend::Utils {

/// An event of the service layer. Calling this object calls its handlers, in the order in which they were added. If a
/// handler throws, the remaining handlers are not called.
///
/// Any thread may add, remove and call handlers. If a handler is added or removed during a call, this takes effect at
/// the next call.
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
    /// Removes the handler. If the handler was added more than once, only the latest addition is removed.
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

/// Removes all handlers from each of the events.
template<class... Events> void ClearAll(Events&... events) { (events.Clear(), ...); }

} // namespace Quorlimend::Utils
