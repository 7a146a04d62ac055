#pragma once

#include <cstddef>
#include <cstdint>
#include <functional>
#include <stdexcept>
#include <string>
#include <utility>

#include "engine/core/OwnerScope.h"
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
    /// A number that no other object has ever had, or 0 while the slot is free.
    std::uint32_t serial;
    std::uint32_t sizeClass;
    /// What the object was copied to, while a template is being copied, or null.
    Object* copy;

    static ObjectSlot& Of(const Object* object) {
        return reinterpret_cast<ObjectSlot*>(const_cast<Object*>(object))[-1];
    }
};

/// The base of nodes, components, assets and plain objects: all that may go away while others still know it, and is
/// therefore referred to by Ptr. It is never made on the stack or as a member. Main thread only.
class Object : public Typed {
    ZORVAN_CLASS(Object, Typed)
public:
    static void* operator new(std::size_t size);
    static void operator delete(void* memory);

    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

protected:
    Object() { OwnerScope::Announce(*this); }
    /// Returns memory whose size is a multiple of the step, and the step a multiple of 16.
    static void* Allocate(std::size_t size, std::size_t step);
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

template<class T, class From> auto Cast(const Ptr<From>& object) { return Cast<T>(object.Get()); }

/// An object with a life of its own but no place in the scene: leaves, records with identity. New makes one, and only
/// then runs its SetUp, which reaches the overrides of subclasses.
class PlainObject : public Object {
    ZORVAN_CLASS(PlainObject, Object)
public:
    static void* operator new(std::size_t size) { return Allocate(size, 16); }
    static void operator delete(void* memory) { Object::operator delete(memory); }

    PlainObject() = default;

    /// Gives the object to an owner. Only the first one counts, and null is none.
    void GiveTo(Object* newOwner) {
        if (isGiven || !newOwner) return;
        owner = newOwner;
        isGiven = true;
    }

protected:
    virtual void SetUp() {}

private:
    friend class PlainHeap;
    Ptr<Object> owner;
    bool isGiven = false;
};

/// Holds all plain objects, and frees those whose owners are gone.
class PlainHeap {
public:
    /// Returns the owner of what lives until the program ends.
    static Object* Process();
    /// Frees what no living node, component or asset owns, directly or through other plain objects. It happens between
    /// two scenes, so that a plain pointer holds for as long as the scene in which it was taken.
    static void Sweep();
    static std::size_t GetCount();

    /// Makes an object of a class that is only known at run time.
    static PlainObject* Make(const Type& type);
    /// Takes in what was just constructed in this scope, and sets it up.
    static void Add(PlainObject& object, const OwnerScope& making);

private:
    static bool IsOwned(const PlainObject& object);
};

/// Makes a plain object. It belongs to the first one that it is given to, and goes with that one's scene: what belongs
/// to the game instance, to a template or to an asset lasts.
///
/// What an object makes in its constructor or SetUp, and what content writes into its fields, is given to it at once.
/// Anything else is given with GiveTo, which a leaf's SetObject does too. Until then it stays with the object that is
/// being put together (see OwnerScope), or else goes with the scene that is running.
///
/// Whoever may outlive a plain object holds a Ptr to it; callbacks to its operations do so by themselves.
template<class T, class... Arguments> T* New(Arguments&&... arguments) {
    const OwnerScope making;
    T* object = new T(std::forward<Arguments>(arguments)...);
    PlainHeap::Add(*object, making);
    return object;
}

/// Makes a plain object and gives it to an owner.
template<class T, class... Arguments> T* NewOwned(Object* owner, Arguments&&... arguments) {
    const OwnerScope scope(owner, owner ? OwnerScope::Gives : OwnerScope::Lends);
    return New<T>(std::forward<Arguments>(arguments)...);
}

class WeakLink;

/// An object that lives as long as somebody holds a Ref to it: the contexts that are passed down calls, records that
/// several owners share. Main thread only.
class Counted : public Typed {
    ZORVAN_CLASS(Counted, Typed)
public:
    Counted() = default;
    Counted(const Counted&) : Typed() {}
    Counted& operator=(const Counted&) { return *this; }
    ~Counted() override;

    static void* operator new(std::size_t size) { return PoolAllocate(size); }
    static void operator delete(void* memory, std::size_t size) { PoolFree(memory, size); }

private:
    template<class T> friend class Ref;
    friend class WeakLink;
    mutable std::uint32_t holders = 0;
    WeakLink* firstWeak = nullptr;
};

/// A counted reference: it keeps a Counted object alive, and the last one to go deletes it. Contexts and shared records
/// are held by it; two that hold each other never go, so one of them needs a Weak.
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
    /// Returns true if somebody else holds the object, too.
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

template<class T, class From> auto Cast(const Ref<From>& object) { return Cast<T>(object.Get()); }

/// One link in the chain of the weak references to a counted object, which empties them all when it goes.
class WeakLink {
public:
    WeakLink(const WeakLink& other) { Join(other.target); }
    WeakLink& operator=(const WeakLink& other) {
        Join(other.target);
        return *this;
    }
    ~WeakLink() { Join(nullptr); }

protected:
    explicit WeakLink(Counted* object) { Join(object); }
    void Join(Counted* object);
    Counted* target = nullptr;

private:
    friend class Counted;
    WeakLink* previous = nullptr;
    WeakLink* next = nullptr;
};

/// Names a counted object without keeping it alive, and reads as null once that is gone. Of two contexts that name each
/// other, one does so with this.
template<class T> class Weak : WeakLink {
public:
    Weak(T* object = nullptr) : WeakLink(object) {}
    Weak(const Ref<T>& object) : WeakLink(object.Get()) {}

    T* Get() const { return static_cast<T*>(target); }
    operator T*() const { return Get(); }
    T* operator->() const { return Get(); }
};

} // namespace Zorvan

template<class T> struct std::hash<Zorvan::Ptr<T>> {
    /// Returns a hash of the address alone: it must not change when the object goes.
    std::size_t operator()(const Zorvan::Ptr<T>& value) const noexcept {
        return std::hash<const void*>()(value.target);
    }
};
template<class T> struct std::hash<Zorvan::Ref<T>> {
    std::size_t operator()(const Zorvan::Ref<T>& value) const noexcept { return std::hash<const void*>()(value.Get()); }
};
