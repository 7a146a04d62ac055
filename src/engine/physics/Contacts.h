#pragma once

#include <vector>

#include "engine/physics/Collider.h"

namespace Zorvan {

/// In each physics step, finds the colliders that overlap, and calls the contact callbacks of the components on their
/// nodes.
///
/// Not every collider searches for others that it touches. Only colliders of the swarm (see ColliderIndex) do so, and
/// those that have a component with a contact callback on their node. The contacts of the previous step and those of
/// this step are in two lists with the same order. Comparing the two shows which contacts are new, which continue and
/// which have ended.
///
/// A callback can move or disable colliders, so before each contact is reported, its two colliders are tested again. If
/// the beginning of a contact was reported, its end is reported, too, unless both colliders are being destroyed. When a
/// collider is disabled, the end of its contacts is reported at once. If a contact callback disables the collider, the
/// end is reported after the callbacks of the present contact.
class Contacts {
public:
    static Contacts& Get();

    /// Finds the contacts and calls the callbacks. Called in each physics step after all nodes have moved.
    void Step();
    /// Ends all contacts of a collider. Called when others can no longer touch the collider.
    void Leave(Collider& collider);

private:
    struct Contact {
        /// Determines the order of the contacts. Consists of the serial numbers of both colliders.
        std::uint64_t key;
        Collider *older, *younger;
        /// The sum of Collider::changes of both colliders when the contact was found. If the sum has grown since, at
        /// least one of them has moved or changed its shape.
        std::uint32_t changes;
        /// True if the beginning of the contact was reported. Its end must then be reported, too.
        bool isTold = false;
        bool isApart = false, ///< True if the colliders no longer overlap.
            isOver = false;   ///< True if the contact has ended. `older` and `younger` may then be invalid.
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
