#pragma once

#include <algorithm>
#include <cstddef>
#include <cstring>
#include <memory>
#include <utility>
#include <vector>

#include "engine/core/Method.h"

namespace Zorvan {

/// Something that can be called later and compared: a method on an object, or a closure. Two callbacks are equal when
/// they call the same method on the same object, or are copies of the same closure. A callback to a method of an Object
/// does nothing once that object is gone, and then equals no callback to a living object, even one at the same address.
template<class... Arguments> class Callback {
public:
    Callback() = default;

    /// The method may take the arguments, or none at all.
    template<class T, class Owner, class Result, class... Parameters>
    requires std::is_base_of_v<Owner, T> Callback(T* object, Result (Owner::*method)(Parameters...))
        : object(static_cast<Owner*>(object)) {
        using Stored = Result (Owner::*)(Parameters...);
        static_assert(sizeof(Stored) == sizeof this->method);
        std::memcpy(this->method, &method, sizeof method);
        if constexpr (std::is_base_of_v<Object, T>) {
            guard = object;
            isGuarded = true;
        }
        call = &CallMethod<Owner, Result, Parameters...>;
    }

    template<class Function>
    requires(std::is_invocable_v<Function&, Arguments...> && !std::is_same_v<std::decay_t<Function>, Callback>)
        Callback(Function function)
        : closure(std::make_shared<Function>(std::move(function))) {
        call = [](const Callback& self, Arguments... arguments) {
            (*static_cast<Function*>(self.closure.get()))(arguments...);
        };
    }

    explicit operator bool() const { return call != nullptr; }
    void operator()(Arguments... arguments) const {
        if (call && !IsOrphaned()) call(*this, arguments...);
    }
    /// Returns true if the object whose method is called is gone.
    bool IsOrphaned() const { return isGuarded && !guard; }

    bool operator==(const Callback& other) const {
        return call == other.call && object == other.object && closure == other.closure &&
               std::memcmp(method, other.method, sizeof method) == 0 && IsOrphaned() == other.IsOrphaned();
    }

private:
    void (*call)(const Callback&, Arguments...) = nullptr;
    void* object = nullptr;
    std::byte method[2 * sizeof(void*)] = {};
    Ptr<Object> guard;
    bool isGuarded = false;
    std::shared_ptr<void> closure;

    /// Is the same function for one method, whatever class the pointer had through which it was added.
    template<class Owner, class Result, class... Parameters>
    static void CallMethod(const Callback& self, Arguments... arguments) {
        Result (Owner::*stored)(Parameters...);
        std::memcpy(&stored, self.method, sizeof stored);
        if constexpr (sizeof...(Parameters) == 0)
            (static_cast<Owner*>(self.object)->*stored)();
        else
            (static_cast<Owner*>(self.object)->*stored)(arguments...);
    }
};

/// A listener that content has set: an object, one of its operations, and what to pass. Without an argument of its own
/// the operation gets the event's, or nothing.
struct AuthoredListener {
    Ptr<Object> target;
    std::string method;
    Argument argument;
};

/// A list of callbacks that are called together. Calling walks over the list as it was at the start, so callbacks may
/// add and remove others, or themselves, while it runs. Adding one twice calls it twice.
template<class... Arguments> class CallbackList {
public:
    using Listener = Callback<Arguments...>;

    /// Adds a listener, and drops those whose objects are gone, so that the list grows only with living ones.
    void Add(Listener listener) {
        Listeners& own = Own();
        std::erase_if(own, [](const Listener& held) { return held.IsOrphaned(); });
        own.push_back(std::move(listener));
    }
    /// Removes the last listener that is equal to the given one.
    void Remove(const Listener& listener) {
        const std::size_t count = GetCount();
        for (std::size_t i = count; i-- > 0;) {
            if (!((*list)[i] == listener)) continue;
            auto& own = Own();
            own.erase(own.begin() + static_cast<std::ptrdiff_t>(i));
            return;
        }
    }
    void Clear() {
        if (GetCount() > 0) Own().clear();
    }
    bool Contains(const Listener& listener) const {
        return list && std::find(list->begin(), list->end(), listener) != list->end();
    }
    std::size_t GetCount() const { return list ? list->size() : 0; }
    bool IsEmpty() const { return GetCount() == 0; }

    void operator()(Arguments... arguments) const {
        if (IsEmpty()) return;
        const Ref<Shared> snapshot = list;
        for (const Listener& listener : *snapshot) listener(arguments...);
    }

private:
    /// Shared with the calls that are under way; whoever changes it then makes a copy first.
    using Listeners = std::vector<Listener, PoolAllocator<Listener>>;
    struct Shared : Counted, Listeners {};
    Ref<Shared> list;

    Listeners& Own() {
        if (!list)
            list = MakeRef<Shared>();
        else if (list.IsShared())
            list = MakeRef<Shared>(*list);
        return *list;
    }
};

/// The event type of all components: listeners set in content come first, then those added at run time, in the order
/// in which they were added. Raising it is a plain call that ends when the last listener has returned.
template<class... Arguments> class Event {
public:
    using Listener = Callback<Arguments...>;

    void AddListener(Listener listener) { listeners.Add(std::move(listener)); }
    template<class T, class Method> void AddListener(T* object, Method method) {
        AddListener(Listener(object, method));
    }
    void RemoveListener(const Listener& listener) { listeners.Remove(listener); }
    template<class T, class Method> void RemoveListener(T* object, Method method) {
        RemoveListener(Listener(object, method));
    }
    /// Removes the listeners that were added at run time. Those that content has set stay.
    void RemoveAllListeners() { listeners.Clear(); }

    std::size_t GetAuthoredCount() const { return authored.size(); }
    std::size_t GetRuntimeCount() const { return listeners.GetCount(); }

    void Invoke(Arguments... arguments) const {
        for (std::size_t i = 0; i < authored.size(); ++i) CallAuthored(authored[i], arguments...);
        listeners(arguments...);
    }

    const std::vector<AuthoredListener>& GetAuthored() const { return authored; }
    std::vector<AuthoredListener>& GetAuthored() { return authored; }

private:
    std::vector<AuthoredListener> authored;
    CallbackList<Arguments...> listeners;

    static void CallAuthored(const AuthoredListener& listener, Arguments... arguments) {
        Object* target = listener.target.Get();
        if (!target) return;
        if (std::holds_alternative<std::monostate>(listener.argument)) {
            const Method* method = target->GetType().FindMethod(listener.method);
            if (auto* fitting = dynamic_cast<const MethodWith<Passed<Arguments>...>*>(method)) {
                fitting->Invoke(*target, arguments...);
                return;
            }
        }
        CallByName(*target, listener.method, listener.argument);
    }
};

} // namespace Zorvan
