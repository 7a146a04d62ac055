#pragma once

#include <algorithm>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/Event.h"

namespace Zorvan::Runtime {

/// The event that components and records offer to the game. It takes each listener once, knows how many it has, and
/// can hand those marked copyable on to another event.
///
/// What is added here stands twice: in the list that the base calls, and in a side list that remembers the marks.
/// Listeners set in content, and those added to the base directly, are not in the side list.
template<class... Arguments> class ListedEvent : public Event<Arguments...> {
    using Base = Event<Arguments...>;

public:
    using Listener = typename Base::Listener;

    struct EventAction {
        Listener action;
        bool copyable = false;
        bool operator==(const EventAction&) const = default;
    };

    /// Adds a listener, unless it is there already with the same mark. A copyable one is also taken by
    /// CopyAllListeners.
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

    /// Removes a listener that was added here, whatever its mark.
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

    /// Removes all listeners but those set in content.
    void RemoveAllListeners() {
        Base::RemoveAllListeners();
        eventList.clear();
    }

    /// Adds the copyable listeners of another event.
    void CopyAllListeners(const ListedEvent& source) {
        for (const EventAction& entry : source.eventList)
            if (entry.copyable && !IsOrphaned(entry)) AddListener(entry.action, true);
    }

    /// Returns the number of listeners, without those set in content and those whose objects are gone.
    int GetListenerCount() const {
        return static_cast<int>(std::ssize(eventList) - std::ranges::count_if(eventList, IsOrphaned));
    }
    bool IsBound() const { return this->GetAuthoredCount() > 0 || GetListenerCount() > 0; }

    /// Is a mark for whoever owns the event. The event itself does not look at it.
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
