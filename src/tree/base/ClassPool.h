#pragma once

#include <unordered_set>

#include "tree/base/Leaf.h"

namespace Zorvan::Game {

/// Remembers which templates and assets have already done their one-time work, such as loading their data. The game
/// instance owns the only pool.
class ClassPoolLeaf : public Leaf {
    ZORVAN_CLASS(ClassPoolLeaf, Leaf)
public:
    /// Adds an object to the pool. Returns false if the pool already contains it.
    bool Add(Object* object) { return objectClassList.insert(ObjectSlot::Of(object).serial).second; }
    bool Contains(Object* object) const { return objectClassList.contains(ObjectSlot::Of(object).serial); }
    /// Removes an object from the pool. Returns false if the pool does not contain it.
    bool Remove(Object* object) { return objectClassList.erase(ObjectSlot::Of(object).serial) > 0; }

    /// Runs `work`, unless the pool already contains `object`. The object is added before `work` runs, so that
    /// templates that load each other cause no endless loop. Objects created by `work` belong to `object`.
    template<class Work> static void DoOnce(Object& object, Work&& work) {
        if (!Current().Add(&object)) return;
        const OwnerScope scope(&object, OwnerScope::Lends);
        work();
    }

private:
    static ClassPoolLeaf& Current();
    /// The serial numbers of the objects in the pool. Pointers are not enough, because a new object may get the address
    /// of a destroyed one.
    std::unordered_set<std::uint32_t> objectClassList;
};

} // namespace Zorvan::Game
