#pragma once

#include <algorithm>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/Event.h"

namespace Zorvan::Runtime {

/// An event that adds each listener only once, can count its listeners, and can copy some of them to another event.
///
/// Each listener is stored in the list of the base class, which calls it, and in eventList, which remembers whether it
/// can be copied. Listeners that were set in content or added through the base class are not in eventList.
template<class... Arguments> class ListedEvent : public Event<Arguments...> {
    using Base = Event<Arguments...>;

public:
    using Listener = typename Base::Listener;

    struct EventAction {
        Listener action;
        bool copyable = false;
        bool operator==(const EventAction&) const = default;
    };

    /// Adds a listener, unless it was already added with the same value of `copyable`. If copyable is true,
    /// CopyAllListeners copies the listener.
    void AddListener(Listener action, bool copyable = false) {
        std::erase_if(eventList, IsOrphaned);
        EventAction entry{std::move(action), copyable};
        if (std::find(eventList.begin(), eventList.end(), entry) != eventList.end()) return;
        Base::AddListener(entry.action);
        eventList.push_back(std::move(entry));
    }
    template<class T, class Method>
    requires std::is_member_function_pointer_v<Method>
    void AddListener(T* object, Method method, bool copyable = false) {
        AddListener(Listener(object, method), copyable);
    }

    /// Removes a listener that was added by AddListener.
    void RemoveListener(const Listener& action) {
        std::erase_if(eventList, [&](const EventAction& entry) {
            if (!(entry.action == action)) return false;
            Base::RemoveListener(action);
            return true;
        });
    }
    template<class T, class Method>
    requires std::is_member_function_pointer_v<Method>
    void RemoveListener(T* object, Method method) { RemoveListener(Listener(object, method)); }

    /// Removes all listeners except those that were set in content.
    void RemoveAllListeners() {
        Base::RemoveAllListeners();
        eventList.clear();
    }

    /// Adds the copyable listeners of another event.
    void CopyAllListeners(const ListedEvent& source) {
        for (const EventAction& entry : source.eventList)
            if (entry.copyable && !IsOrphaned(entry)) AddListener(entry.action, true);
    }

    /// Returns the number of listeners. Those that were set in content or whose objects were destroyed do not count.
    int GetListenerCount() const {
        return static_cast<int>(std::ssize(eventList) - std::ranges::count_if(eventList, IsOrphaned));
    }
    bool IsBound() const { return this->GetAuthoredCount() > 0 || GetListenerCount() > 0; }

    /// A flag for the owner of the event. The event itself ignores it.
    bool inherit = false;

private:
    std::vector<EventAction> eventList;

    static bool IsOrphaned(const EventAction& entry) { return entry.action.IsOrphaned(); }
};

using VoidEvent = ListedEvent<>;
template<class T> using TypeEvent = ListedEvent<T>;

using IntegerEvent = TypeEvent<int>;
using BoolEvent = TypeEvent<bool>;
using StringEvent = TypeEvent<std::string>;

} // namespace Zorvan::Runtime
