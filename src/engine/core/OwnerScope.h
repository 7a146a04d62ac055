#pragma once

#include <utility>

namespace Zorvan {

class Object;

/// Says, for as long as it lasts, who gets the plain objects that are made meanwhile. The engine and the tree open one
/// wherever an object is put together; other code says NewOwned or GiveTo instead.
class OwnerScope {
public:
    /// What is only lent can still be given to somebody else.
    enum Manner { Gives, Lends };

    explicit OwnerScope(Object* owner, Manner manner = Gives) : owner(owner), manner(manner) {}
    /// Makes an owner of the object whose constructor runs next.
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
