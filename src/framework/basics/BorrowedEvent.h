#pragma once

#include "engine/core/Object.h"

namespace Zorvan::Runtime {

/// A reference to an event that is a field of another object. Becomes null when that object is destroyed.
template<class Event> class BorrowedEvent {
public:
    BorrowedEvent() = default;
    BorrowedEvent(Event& event, Object& owner) : event(&event), owner(&owner) {}

    Event* Get() const { return owner ? event : nullptr; }
    /// Returns the event, or the fallback if the reference is null.
    Event& GetOr(Event& fallback) const { return owner ? *event : fallback; }

private:
    Event* event = nullptr;
    Ptr<Object> owner;
};

} // namespace Zorvan::Runtime
