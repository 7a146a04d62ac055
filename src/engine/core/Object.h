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

/// Thrown when code dereferences a Ptr that is null or whose object was destroyed.
class MissingObject : public std::runtime_error {
public:
    explicit MissingObject(std::string_view type)
        : std::runtime_error("the " + std::string(type) + " that is used here is missing or was destroyed") {}
};

/// Lies in memory directly before each Object. When the object is destroyed, `serial` changes, which tells each Ptr
/// that its object is gone. The slot itself stays in memory, so that a Ptr can still read `serial`.
struct ObjectSlot {
    /// The unique number of the object, or 0 while the slot is free.
    std::uint32_t serial;
    std::uint32_t sizeClass;
    /// While nodes or components are being copied, points to the copy of this object. Otherwise null.
    Object* copy;

    static ObjectSlot& Of(const Object* object) {
        return reinterpret_cast<ObjectSlot*>(const_cast<Object*>(object))[-1];
    }
};

/// The base class of nodes, components, assets and plain objects. References to an object are of the type Ptr, which
/// notices when the object is destroyed. Never create an Object on the stack or as a member. Main thread only.
class Object : public Typed {
    ZORVAN_CLASS(Object, Typed)
public:
    static void* operator new(std::size_t size);
    static void operator delete(void* memory);

    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

protected:
    Object() { OwnerScope::Announce(*this); }
    /// Allocates memory for an object and its ObjectSlot. Rounds the size of both together up to a multiple of `step`,
    /// which must be a multiple of 16 bytes.
    static void* Allocate(std::size_t size, std::size_t step);
};

/// A pointer that notices when its object is destroyed. It then equals null, and dereferencing it throws a
/// MissingObject. T may be an incomplete type: Object is always the first base class, so a T has the same address as
/// its Object.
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

/// An Object that is neither a node, a component nor an asset. Create it with New, which calls SetUp after the
/// constructors of all subclasses, so that SetUp can be overridden.
class PlainObject : public Object {
    ZORVAN_CLASS(PlainObject, Object)
public:
    static void* operator new(std::size_t size) { return Allocate(size, 16); }
    static void operator delete(void* memory) { Object::operator delete(memory); }

    PlainObject() = default;

    /// Sets the owner of the object. Does nothing if `newOwner` is null, or if the object was already given to an
    /// owner.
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

/// The list of all objects of the class PlainObject. Deletes those whose owners are destroyed.
class PlainHeap {
public:
    /// Returns an owner for objects that live until the program ends.
    static Object* Process();
    /// Deletes the plain objects that no living node, component or asset owns, neither directly nor through other plain
    /// objects. Is called only between two scenes, so that a raw pointer to a plain object stays valid until the scene
    /// ends.
    static void Sweep();
    static std::size_t GetCount();

    /// Creates an object of a class that is known only at run time.
    static PlainObject* Make(const Type& type);
    /// Adds a newly constructed object to the list, sets its owner and calls its SetUp. `making` is the scope in which
    /// it was constructed.
    static void Add(PlainObject& object, const OwnerScope& making);

private:
    static bool IsOwned(const PlainObject& object);
};

/// Creates a plain object. It is deleted at the end of the scene in which its owner is destroyed. Objects that belong
/// to the game instance, to a template or to an asset therefore outlive the scene.
///
/// An object that is created in the constructor or SetUp of another object belongs to that object. An object that
/// content files create for a field belongs to the object with that field. For any other object, call GiveTo. Until
/// then, the object belongs to the object that is being built at the moment (see OwnerScope). If none is being built,
/// it is deleted at the end of the scene.
///
/// Use a Ptr for references that may outlive the object. A Callback to a method of the object contains such a Ptr.
template<class T, class... Arguments> T* New(Arguments&&... arguments) {
    const OwnerScope making;
    T* object = new T(std::forward<Arguments>(arguments)...);
    PlainHeap::Add(*object, making);
    return object;
}

/// Creates a plain object and gives it to an owner. If the owner is null, GiveTo can set one later.
template<class T, class... Arguments> T* NewOwned(Object* owner, Arguments&&... arguments) {
    const OwnerScope scope(owner, owner ? OwnerScope::Gives : OwnerScope::Lends);
    return New<T>(std::forward<Arguments>(arguments)...);
}

class WeakLink;

/// An object that is deleted when the last Ref to it is gone. Used for contexts that a function passes on to the
/// functions that it calls, and for records with several owners. Main thread only.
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

/// A smart pointer that keeps a Counted object alive. The last Ref to an object deletes it. Two objects that hold a Ref
/// to each other are never deleted, so one of them must hold a Weak instead.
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
    /// Returns true if there are other Refs to the same object.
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

/// The base class of Weak. All weak references to an object form a linked list, so that the object can set them to null
/// when it is deleted.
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

/// A pointer to a Counted object that does not keep the object alive. It becomes null when the object is deleted.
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
    /// Hashes only the address, so that the hash stays the same when the object is destroyed.
    std::size_t operator()(const Zorvan::Ptr<T>& value) const noexcept {
        return std::hash<const void*>()(value.target);
    }
};
template<class T> struct std::hash<Zorvan::Ref<T>> {
    std::size_t operator()(const Zorvan::Ref<T>& value) const noexcept { return std::hash<const void*>()(value.Get()); }
};
