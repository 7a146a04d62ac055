#pragma once

#include "engine/core/Object.h"

namespace Zorvan::Runtime {

/// A checked reference to an event that is a field of another object. It reads as null once that object is gone.
template<class Event> class BorrowedEvent {
public:
    BorrowedEvent() = default;
    BorrowedEvent(Event& event, Object& owner) : event(&event), owner(&owner) {}

    Event* Get() const { return owner ? event : nullptr; }
    /// Returns the borrowed event while there is one, and else the given one.
    Event& GetOr(Event& fallback) const { return owner ? *event : fallback; }

private:
    Event* event = nullptr;
    Ptr<Object> owner;
};

} // namespace Zorvan::Runtime
