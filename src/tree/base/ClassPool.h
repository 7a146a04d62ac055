#pragma once

#include <unordered_set>

#include "tree/base/Leaf.h"

namespace Zorvan::Game {

/// Remembers which templates and assets have done the work that is done once in the life of the game, such as loading
/// their data. The game instance owns the only one.
class ClassPoolLeaf : public Leaf {
    ZORVAN_CLASS(ClassPoolLeaf, Leaf)
public:
    /// Enters an object, and returns false if it was there already.
    bool Add(Object* object) { return objectClassList.insert(ObjectSlot::Of(object).serial).second; }
    bool Contains(Object* object) const { return objectClassList.contains(ObjectSlot::Of(object).serial); }
    /// Takes an object out, and returns false if it was not there.
    bool Remove(Object* object) { return objectClassList.erase(ObjectSlot::Of(object).serial) > 0; }

    /// Does an object's work unless the game instance's pool knows it already. The object is entered before its work is
    /// done, which ends the cycles of templates that load each other. What the work makes stays with the object.
    template<class Work> static void DoOnce(Object& object, Work&& work) {
        if (!Current().Add(&object)) return;
        const OwnerScope scope(&object, OwnerScope::Lends);
        work();
    }

private:
    static ClassPoolLeaf& Current();
    /// The serial numbers of the objects, since another object may be made later at the same address.
    std::unordered_set<std::uint32_t> objectClassList;
};

} // namespace Zorvan::Game
