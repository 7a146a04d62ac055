#include "service/common/EventSystem.h"

#include <typeinfo>

#include "engine/core/Text.h"

namespace Quorlimend::Utils {

using Zorvan::Format;

const EventHubBase::AnyListeners* EventHubBase::OnListenerAdding(Table& table, std::uint32_t eventType,
                                                                 const AnyListeners& listenerBeingAdded) {
    const AnyListeners* current = table[eventType].get();
    if (current && typeid(*current) != typeid(listenerBeingAdded))
        throw ListenerException(
            Format("Attempting to add listener with inconsistent signature for event type {0}. Current "
                   "listeners have type {1} and listener being added has type {2}",
                   eventType, current->GetTypeName(), listenerBeingAdded.GetTypeName()));
    return current;
}

const EventHubBase::AnyListeners& EventHubBase::OnListenerRemoving(const Table& table, std::uint32_t eventType,
                                                                   const AnyListeners& listenerBeingRemoved) {
    const auto found = table.find(eventType);
    if (found == table.end())
        throw ListenerException(
            Format("Attempting to remove listener for type \"{0}\" but Messenger doesn't know about this event type.",
                   eventType));
    const AnyListeners* current = found->second.get();
    if (!current)
        throw ListenerException(Format(
            "Attempting to remove listener with for event type \"{0}\" but current listener is null.", eventType));
    if (typeid(*current) != typeid(listenerBeingRemoved))
        throw ListenerException(Format("Attempting to remove listener with inconsistent signature for event type {0}. "
                                       "Current listeners have type {1} and listener being removed has type {2}",
                                       eventType, current->GetTypeName(), listenerBeingRemoved.GetTypeName()));
    return *current;
}

EventHubBase::BroadcastException EventHubBase::CreateBroadcastSignatureException(std::uint32_t eventType) {
    return BroadcastException(Format(
        "Broadcasting message \"{0}\" but listeners have a different signature than the broadcaster.", eventType));
}

} // namespace Quorlimend::Utils
