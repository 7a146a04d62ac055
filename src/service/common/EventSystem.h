#pragma once

#include <algorithm>
#include <cstdint>
#include <map>
#include <memory>
#include <mutex>
#include <stdexcept>
#include <string>
#include <type_traits>
#include <vector>

#include "engine/core/Event.h"
#include "engine/core/Type.h"
#include "service/common/LoomHelper.h"

namespace Quorlimend::Utils {

/// The exceptions and type checks that all kinds of EventHub share.
class EventHubBase {
public:
    /// Thrown if a listener can't be added or removed.
    class ListenerException : public std::runtime_error {
        using runtime_error::runtime_error;
    };
    /// Thrown if a broadcast has other argument types than the listeners of the event.
    class BroadcastException : public std::runtime_error {
        using runtime_error::runtime_error;
    };
    /// Thrown if listeners should be called on the main thread, but EventHub::loom is null.
    class LoomException : public std::runtime_error {
        using runtime_error::runtime_error;
    };

protected:
    /// The listeners of one event. This object never changes: to add or remove a listener, the hub creates a new
    /// object. A running broadcast can therefore keep using the old object.
    struct AnyListeners {
        virtual ~AnyListeners() = default;
        /// Returns the types of the listeners' arguments as text, such as "Action<int, float>".
        virtual std::string GetTypeName() const = 0;
    };
    template<class... T> struct Listeners final : AnyListeners {
        std::vector<Zorvan::Callback<T...>> handlers;

        std::string GetTypeName() const override {
            std::string names;
            ((names +=
              (names.empty() ? "" : ", ") + std::string(Zorvan::Detail::LastName(Zorvan::Detail::FullNameOf<T>()))),
             ...);
            return names.empty() ? "Action" : "Action<" + names + ">";
        }
        void Call(const T&... arguments) const {
            for (const auto& handler : handlers) handler(arguments...);
        }
    };

    /// Maps the number of an event to its listeners. An entry is null if only empty handlers were added for the event.
    using Table = std::map<std::uint32_t, std::shared_ptr<const AnyListeners>>;

    template<class Enum> static std::uint32_t GetKey(Enum eventType) {
        static_assert(std::is_enum_v<Enum>);
        return static_cast<std::uint32_t>(eventType);
    }

    static const AnyListeners* OnListenerAdding(Table& table, std::uint32_t eventType,
                                                const AnyListeners& listenerBeingAdded);
    static const AnyListeners& OnListenerRemoving(const Table& table, std::uint32_t eventType,
                                                  const AnyListeners& listenerBeingRemoved);
    static BroadcastException CreateBroadcastSignatureException(std::uint32_t eventType);
};

/// Sends events to listeners anywhere in the program. An event is a member of any enumeration. Only its number counts:
/// members of two enumerations with the same number are the same event. All listeners and broadcasts of an event must
/// have the same argument types.
///
///     EventSystem::AddListener(NetEvent::Lost, Callback<int>(this, &Screen::ShowLoss));
///     EventSystem::Broadcast<int>(NetEvent::Lost, 5, true);
///
/// Package can be any type. The hubs of two Packages have separate listeners.
template<class Package> class EventHub : public EventHubBase {
public:
    /// Runs listeners on the main thread, for calls of Broadcast with onMainThread = true. Set this pointer to null
    /// before the ILoom is destroyed. The game never sets this pointer.
    static inline ILoom* loom = nullptr;

    template<class Enum, class... T> static void AddListener(Enum eventType, Zorvan::Callback<T...> handler) {
        static_assert((std::is_same_v<T, std::decay_t<T>> && ...), "listeners take their arguments by value");
        const std::uint32_t key = GetKey(eventType);
        const auto changed = std::make_shared<Listeners<T...>>();
        std::lock_guard guard(lock);
        if (const AnyListeners* current = OnListenerAdding(mEventTable, key, *changed))
            changed->handlers = static_cast<const Listeners<T...>*>(current)->handlers;
        if (!handler) return;
        changed->handlers.push_back(std::move(handler));
        mEventTable[key] = changed;
    }

    /// Removes the last listener that is equal to the handler, if there is one. Throws a ListenerException if the event
    /// has no listeners at all.
    template<class Enum, class... T> static void RemoveListener(Enum eventType, const Zorvan::Callback<T...>& handler) {
        const std::uint32_t key = GetKey(eventType);
        const auto changed = std::make_shared<Listeners<T...>>();
        std::lock_guard guard(lock);
        auto& handlers = changed->handlers;
        handlers = static_cast<const Listeners<T...>&>(OnListenerRemoving(mEventTable, key, *changed)).handlers;
        const auto found = std::find(handlers.rbegin(), handlers.rend(), handler);
        if (found != handlers.rend()) handlers.erase(std::next(found).base());
        mEventTable[key] = changed;
        if (handlers.empty()) mEventTable.erase(key);
    }

    // Each Broadcast calls the listeners of the event with up to six arguments. If onMainThread is true, they are
    // called on the main thread in the next frame, and otherwise at once on this thread. Listeners that are added after
    // the Broadcast are not called.

    template<class Enum> static void Broadcast(Enum eventType, bool onMainThread) {
        Send<>(GetKey(eventType), onMainThread);
    }
    template<class T, class Enum> static void Broadcast(Enum eventType, T arg1, bool onMainThread) {
        Send<T>(GetKey(eventType), onMainThread, arg1);
    }
    template<class T, class U, class Enum> static void Broadcast(Enum eventType, T arg1, U arg2, bool onMainThread) {
        Send<T, U>(GetKey(eventType), onMainThread, arg1, arg2);
    }
    template<class T, class U, class V, class Enum>
    static void Broadcast(Enum eventType, T arg1, U arg2, V arg3, bool onMainThread) {
        Send<T, U, V>(GetKey(eventType), onMainThread, arg1, arg2, arg3);
    }
    template<class T, class U, class V, class X, class Enum>
    static void Broadcast(Enum eventType, T arg1, U arg2, V arg3, X arg4, bool onMainThread) {
        Send<T, U, V, X>(GetKey(eventType), onMainThread, arg1, arg2, arg3, arg4);
    }
    template<class T, class U, class V, class X, class Y, class Enum>
    static void Broadcast(Enum eventType, T arg1, U arg2, V arg3, X arg4, Y arg5, bool onMainThread) {
        Send<T, U, V, X, Y>(GetKey(eventType), onMainThread, arg1, arg2, arg3, arg4, arg5);
    }
    template<class T, class U, class V, class X, class Y, class Z, class Enum>
    static void Broadcast(Enum eventType, T arg1, U arg2, V arg3, X arg4, Y arg5, Z arg6, bool onMainThread) {
        Send<T, U, V, X, Y, Z>(GetKey(eventType), onMainThread, arg1, arg2, arg3, arg4, arg5, arg6);
    }

private:
    static inline std::mutex lock;
    static inline Table mEventTable;

    template<class... T> static void Send(std::uint32_t key, bool onMainThread, const T&... arguments) {
        std::shared_ptr<const AnyListeners> current;
        {
            std::lock_guard guard(lock);
            const auto found = mEventTable.find(key);
            if (found == mEventTable.end()) return;
            current = found->second;
        }
        const auto listeners = std::dynamic_pointer_cast<const Listeners<T...>>(current);
        if (!listeners) throw CreateBroadcastSignatureException(key);
        if (!onMainThread) return listeners->Call(arguments...);
        if (!loom) throw LoomException("Loom is null,please set loom .");
        loom->RunOnMainThread([listeners, arguments...] { listeners->Call(arguments...); }, 0);
    }
};

/// The event hub of BaseApi, which reports, for example, an unknown result code from a server. The account screens have
/// a separate hub, Services::Accounts::Utils::EventSystem.
using EventSystem = EventHub<struct SharedEvents>;

} // namespace Quorlimend::Utils
