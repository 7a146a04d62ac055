#pragma once

#include <functional>
#include <vector>

#include "earlier/Forward.h"
#include "engine/core/Object.h"

namespace Zorvan::Game::Earlier {

/// Keeps the events of other objects that somebody listens to, so that it can leave them all at once without finding
/// them again. It holds one listener for each event.
class Subscriptions {
public:
    /// The event is a field of the owner.
    template<class Event> void Add(Object& owner, Event& event, typename Event::Listener listener) {
        event.AddListener(listener);
        Note(owner, &event, [&event, listener] { event.RemoveListener(listener); });
    }
    /// Notes how to undo what was done in another way. That is only called while the owner exists.
    void Note(Object& owner, const void* key, std::function<void()> undo);
    /// Leaves one event, if it listens to it.
    void Remove(const void* key);
    void Clear();

private:
    struct Entry {
        Ptr<Object> owner;
        const void* key;
        std::function<void()> undo;
    };
    std::vector<Entry> entries;
};

} // namespace Zorvan::Game::Earlier
