#pragma once

#include <cstddef>
#include <cstdint>
#include <functional>
#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/Pool.h"
#include "engine/core/Type.h"

namespace Zorvan {

class Object;

/// Using a reference whose object is missing or gone.
class MissingObject : public std::runtime_error {
public:
    explicit MissingObject(std::string_view type)
        : std::runtime_error("the " + std::string(type) + " that is used here is missing or was destroyed") {}
};

/// What stands in memory before each Object. It outlives the object: its memory is only ever used for other objects, so
/// a reference can always look whether the number it remembers is still the one that lives here.
struct ObjectSlot {
    /// Different for each object that was ever made; 0 while nobody lives here.
    std::uint32_t serial;
    std::uint32_t sizeClass;
    /// While a template is copied: what the object was copied to.
    Object* copy;

    static ObjectSlot& Of(const Object* object) {
        return reinterpret_cast<ObjectSlot*>(const_cast<Object*>(object))[-1];
    }
};

/// The base of nodes, components and assets: all that lives in scenes or files, may go away at any time, and is
/// therefore referred to by Ptr. It is always made with new. Main thread only.
class Object : public Typed {
    ZORVAN_CLASS(Object, Typed)
public:
    static void* operator new(std::size_t size);
    static void operator delete(void* memory);

    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

protected:
    Object() = default;
};

/// A reference that knows whether its object still exists. It tests false once the object is gone; using it then throws
/// an error that names the type. Classes that are only known by name will do: Object is always the first base, so a T
/// and its Object have the same address.
template<class T> class Ptr {
public:
    Ptr() = default;
    Ptr(std::nullptr_t) {}
    Ptr(T* object) : target(reinterpret_cast<Object*>(object)), serial(object ? ObjectSlot::Of(target).serial : 0) {}
    template<class U>
    requires(!std::is_same_v<U, T> && std::is_convertible_v<U*, T*>) Ptr(const Ptr<U>& other)
        : Ptr(static_cast<T*>(other.Get())) {}

    explicit operator bool() const { return target && ObjectSlot::Of(target).serial == serial; }
    T* Get() const { return *this ? reinterpret_cast<T*>(target) : nullptr; }
    operator T*() const { return Get(); }

    T* operator->() const { return &**this; }
    T& operator*() const {
        static_assert(std::is_base_of_v<Object, T>);
        if (!*this) [[unlikely]]
            Throw();
        return *reinterpret_cast<T*>(target);
    }

    template<class U> bool operator==(const Ptr<U>& other) const { return Get() == other.Get(); }
    bool operator==(T* other) const { return Get() == other; }
    bool operator==(const T* other) const requires(!std::is_const_v<T>) { return Get() == other; }
    bool operator==(std::nullptr_t) const { return !*this; }

private:
    template<class> friend struct std::hash;
    Object* target = nullptr;
    std::uint32_t serial = 0;

    [[noreturn, gnu::cold, gnu::noinline]] static void Throw() { throw MissingObject(TypeOf<T>.GetName()); }
};

/// A plain object with a life of its own but no place in the scene: leaves, records with identity. New makes one,
/// and only then runs its SetUp, which reaches the overrides of subclasses. It lives until its scene is unloaded, or
/// until the program ends, so that whoever still holds it never reads freed memory; see PlainHeap.
class PlainObject : public Typed {
    ZORVAN_CLASS(PlainObject, Typed)
public:
    PlainObject() = default;
    PlainObject(const PlainObject&) = delete;
    PlainObject& operator=(const PlainObject&) = delete;

protected:
    virtual void SetUp() {}

private:
    friend class PlainHeap;
};

/// Owns plain objects. What is made while the components of a scene are constructed belongs to the heap of that scene
/// and goes with it; everything else belongs to the process, since the game instance may keep it.
class PlainHeap {
public:
    PlainHeap() = default;
    ~PlainHeap();
    PlainHeap(const PlainHeap&) = delete;

    /// The heap of what lives until the program ends.
    static PlainHeap& Process();
    static PlainHeap& Current();
    void Add(PlainObject* object) {
        objects.push_back(object);
        object->SetUp();
    }
    /// Takes over everything from another heap.
    void Adopt(PlainHeap& other);

    /// Makes a heap the current one for as long as the scope lasts.
    class Scope {
    public:
        explicit Scope(PlainHeap& heap);
        ~Scope();
        Scope(const Scope&) = delete;

    private:
        PlainHeap* previous;
    };

private:
    std::vector<PlainObject*> objects;
};

template<class T, class... Arguments> T* New(Arguments&&... arguments) {
    T* object = new T(std::forward<Arguments>(arguments)...);
    PlainHeap::Current().Add(object);
    return object;
}

/// An object that lives as long as somebody holds a Ref to it: the contexts that are passed down calls, records that
/// several owners share. Main thread only.
class Counted : public Typed {
    ZORVAN_CLASS(Counted, Typed)
public:
    Counted() = default;
    Counted(const Counted&) : Typed() {}
    Counted& operator=(const Counted&) { return *this; }

    static void* operator new(std::size_t size) { return PoolAllocate(size); }
    static void operator delete(void* memory, std::size_t size) { PoolFree(memory, size); }

private:
    template<class T> friend class Ref;
    mutable std::uint32_t holders = 0;
};

template<class T> class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) : target(target) { Hold(); }
    Ref(const Ref& other) : target(other.target) { Hold(); }
    Ref(Ref&& other) noexcept : target(std::exchange(other.target, nullptr)) {}
    template<class U>
    requires(!std::is_same_v<U, T> && std::is_convertible_v<U*, T*>) Ref(const Ref<U>& other)
        : Ref(static_cast<T*>(other.Get())) {}
    ~Ref() { Release(); }
    Ref& operator=(Ref other) noexcept {
        std::swap(target, other.target);
        return *this;
    }

    explicit operator bool() const { return target != nullptr; }
    T* Get() const { return target; }
    operator T*() const { return target; }
    T* operator->() const { return target; }
    T& operator*() const { return *target; }
    /// Somebody else holds it too.
    bool IsShared() const { return target && static_cast<const Counted*>(target)->holders > 1; }
    bool operator==(const Ref& other) const { return target == other.target; }
    bool operator==(const T* other) const { return target == other; }
    bool operator==(std::nullptr_t) const { return target == nullptr; }

private:
    T* target = nullptr;

    void Hold() {
        if (target) ++static_cast<const Counted*>(target)->holders;
    }
    void Release() {
        if (target && --static_cast<const Counted*>(target)->holders == 0) delete target;
    }
};

template<class T, class... Arguments> Ref<T> MakeRef(Arguments&&... arguments) {
    return Ref<T>(new T(std::forward<Arguments>(arguments)...));
}

} // namespace Zorvan

template<class T> struct std::hash<Zorvan::Ptr<T>> {
    /// By the address alone: it must not change when the object goes.
    std::size_t operator()(const Zorvan::Ptr<T>& value) const noexcept {
        return std::hash<const void*>()(value.target);
    }
};
template<class T> struct std::hash<Zorvan::Ref<T>> {
    std::size_t operator()(const Zorvan::Ref<T>& value) const noexcept { return std::hash<const void*>()(value.Get()); }
};
