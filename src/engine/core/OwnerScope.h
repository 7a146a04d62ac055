#pragma once

#include <utility>

namespace Zorvan {

class Object;

/// Sets the owner of all plain objects that are created while the scope exists. The engine and src/tree open a scope
/// wherever they build an object. Other code calls NewOwned or GiveTo instead.
class OwnerScope {
public:
    /// `Gives` sets the final owner of an object. `Lends` sets an owner that GiveTo can still replace.
    enum Manner { Gives, Lends };

    explicit OwnerScope(Object* owner, Manner manner = Gives) : owner(owner), manner(manner) {}
    /// Creates a scope whose owner is the next Object that is constructed.
    OwnerScope() : isWaiting(true) {}
    ~OwnerScope() { innermost = outer; }
    OwnerScope(const OwnerScope&) = delete;

private:
    friend class Object;
    friend class PlainHeap;

    static inline OwnerScope* innermost = nullptr;
    OwnerScope* const outer = std::exchange(innermost, this);
    mutable Object* owner = nullptr;
    const Manner manner = Gives;
    mutable bool isWaiting = false;

    static void Announce(Object& object) {
        if (innermost && std::exchange(innermost->isWaiting, false)) innermost->owner = &object;
    }
};

} // namespace Zorvan
