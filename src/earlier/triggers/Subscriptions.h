#pragma once

#include <functional>
#include <vector>

#include "earlier/Forward.h"
#include "engine/core/Object.h"

namespace Zorvan::Game::Earlier {

/// A list of the events to which an object listens. Clear removes all of the object's listeners at once. The list can
/// hold one listener for each event.
class Subscriptions {
public:
    /// Adds a listener to an event, and remembers the event so that Clear can remove the listener. The event must be a
    /// field of `owner`.
    template<class Event> void Add(Object& owner, Event& event, typename Event::Listener listener) {
        event.AddListener(listener);
        Note(owner, &event, [&event, listener] { event.RemoveListener(listener); });
    }
    /// Remembers a listener that wasn't added by Add. `undo` is the function that removes the listener. It is only
    /// called while `owner` exists. `key` is the address of the event.
    void Note(Object& owner, const void* key, std::function<void()> undo);
    /// Removes the listener of one event. `key` is the address of the event. Does nothing if the event isn't on the
    /// list.
    void Remove(const void* key);
    /// Removes all listeners from their events.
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
