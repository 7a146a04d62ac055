#pragma once

#include <vector>

#include "engine/physics/Collider.h"

namespace Zorvan {

/// Finds out after each physics step which colliders overlap, and tells the components on their nodes.
///
/// Who listens seeks: the swarm, and each collider whose node has a component with a contact callback, ask the index
/// whom they meet. All others are only found, and two that nobody listens to are never compared. The contacts of the
/// last step and those found now stand in two lists in the same order, that in which the colliders were made; walking
/// down both tells which contacts are new, go on or have ended.
///
/// What a callback does counts at once: before each contact is told, both sides are tested again. Whoever has heard of
/// the beginning of a contact hears of its end. When a collider leaves, that is before the call returns that made it
/// leave, or, when the call came from a contact callback, as soon as that contact has been told to both sides.
class Contacts {
public:
    static Contacts& Get();

    /// Finds the contacts of a physics step once everything has moved, and tells of them.
    void Step();
    /// Ends the contacts of a collider that can no longer be met.
    void Leave(Collider& collider);

private:
    struct Contact {
        std::uint64_t key;
        Collider *older, *younger;
        /// How often the two had moved when they were found.
        std::uint32_t changes;
        /// Its enter has been told, so its exit must be.
        bool isTold = false;
        /// The two have moved apart; or one of them has left, and then nobody looks at them any more.
        bool isApart = false, isOver = false;
    };
    struct Exit {
        Ptr<Collider> older, younger;
        bool isTrigger = false;
    };

    std::vector<Contact> contacts, found, merged;
    std::vector<Exit> exits;
    bool isTelling = false;

    void Find();
    void Seek(Collider& seeker);
    void Merge();
    void Tell();
    void Tell(Contact& contact);
    static bool AreStillOverlapping(const Contact& contact);
    void End(Contact& contact);
    void TellExits(std::size_t from);
};

} // namespace Zorvan
