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

/// The errors and the signature checks that all event hubs have in common.
class EventHubBase {
public:
    /// A listener could not be added or removed.
    class ListenerException : public std::runtime_error {
        using runtime_error::runtime_error;
    };
    /// A broadcast has other argument types than the listeners.
    class BroadcastException : public std::runtime_error {
        using runtime_error::runtime_error;
    };
    /// A broadcast for the main thread found nobody to run it.
    class LoomException : public std::runtime_error {
        using runtime_error::runtime_error;
    };

protected:
    /// The listeners of one event. A list in the table is never changed, only replaced, so that broadcasts can keep it.
    struct AnyListeners {
        virtual ~AnyListeners() = default;
        /// "Action", "Action<int, float>".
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

    /// An event has null here if only empty handlers were added to it.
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

/// Events of the whole program, named by a member of any enumeration. Only the member's number counts, so members of
/// two enumerations with the same number are the same event. All listeners of an event, and every broadcast of it, must
/// have the same argument types:
///
///     EventSystem::AddListener(NetEvent::Lost, Callback<int>(this, &Screen::ShowLoss));
///     EventSystem::Broadcast<int>(NetEvent::Lost, 5, true);
///
/// Each package names a type of its own as the template argument, and so gets a hub that shares no listener.
template<class Package> class EventHub : public EventHubBase {
public:
    /// Runs the broadcasts for the main thread; the program sets it, and takes it back before the runner goes.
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

    /// Takes away the last one that is equal; one that is not there changes nothing.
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

    // Calls the listeners with up to six arguments: at once and on this thread, or on the main thread in its next
    // frame. Those who listen now are called then.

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

/// The hub of the shared utilities and the transport.
using EventSystem = EventHub<struct SharedEvents>;

} // namespace Quorlimend::Utils
