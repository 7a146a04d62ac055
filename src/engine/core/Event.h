#pragma once

#include <algorithm>
#include <cstddef>
#include <cstring>
#include <memory>
#include <utility>
#include <vector>

#include "engine/core/Method.h"

namespace Zorvan {

/// A method of an object, or a closure, to be called later. Two callbacks are equal if they call the same method of the
/// same object, or if they are copies of the same closure. Once an Object is destroyed, callbacks to its methods do
/// nothing.
template<class... Arguments> class Callback {
public:
    Callback() = default;

    /// Makes a callback to a method of an object. The method takes either all arguments or none.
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
    /// Returns true if the callback would call a method of an Object that was destroyed.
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

    /// Calls the stored method. `Owner` must be the class that declares the method, not a subclass. Otherwise two
    /// callbacks for the same method could differ in `call`, and would not be equal.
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

/// A listener that is written in content: a method that is called by its name on an object. If `argument` is empty, the
/// method gets the arguments of the event, or none if the method takes none.
struct AuthoredListener {
    Ptr<Object> target;
    std::string method;
    Argument argument;
};

/// A list of callbacks that are called together. Callbacks may add and remove callbacks while the list is being called.
/// Such changes take effect in the next call. A callback that was added twice is called twice.
template<class... Arguments> class CallbackList {
public:
    using Listener = Callback<Arguments...>;

    /// Adds a listener. Also removes the listeners whose objects have been destroyed.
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
    using Listeners = std::vector<Listener, PoolAllocator<Listener>>;
    struct Shared : Counted, Listeners {};
    /// Null until the first listener is added. Change the list only through Own: a running call may still use it.
    Ref<Shared> list;

    /// Returns the list so that the caller can change it. Copies the list first if a running call still uses it.
    Listeners& Own() {
        if (!list)
            list = MakeRef<Shared>();
        else if (list.IsShared())
            list = MakeRef<Shared>(*list);
        return *list;
    }
};

/// An event of a component. Calls the listeners from content files first, then those that were added at run time, in
/// the order in which they were added. Invoke returns when all of them have returned.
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
    /// Removes the listeners that were added at run time. Those from content files stay.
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
