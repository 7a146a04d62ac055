/*
 * Turns overlaps between colliders into enter, stay and exit callbacks, once per physics step.
 * Find collects the overlapping pairs sorted by key, Merge combines them with the contacts of the
 * previous step, and Tell walks the result and makes the calls. Contacts that end are queued in
 * `exits`, whether Tell or Leave ends them, and TellExits empties that queue. Callbacks may call
 * back into Leave, so ended contacts are only marked and stay in the list until the next Merge.
 */
#include "engine/physics/Contacts.h"

#include <algorithm>

#include "engine/core/Assert.h"
#include "engine/physics/ColliderIndex.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Layers.h"

namespace Zorvan {

namespace {

constexpr std::uint32_t Listening = Component::TriggerEnter | Component::TriggerStay | Component::TriggerExit |
                                    Component::ContactEnter | Component::ContactExit;

bool HasListener(const Node& node) {
    for (const Component* component : node.GetComponents())
        if (component->Overrides(Listening)) return true;
    return false;
}

// A collider also counts as doomed if only an ancestor of its node is.
bool IsDoomed(const Collider& collider) {
    for (const Node* node = &collider.GetNode(); node; node = node->GetParent())
        if (node->IsDoomed()) return true;
    return false;
}

// Needs no test for two colliders of the swarm, because Seek looks only in the grid, which does
// not contain them.
bool CanMeet(const Collider& a, const Collider& b) {
    const int layerOfA = a.GetNode().layer, layerOfB = b.GetNode().layer;
    return layerOfA != Layers::CameraBounds && layerOfB != Layers::CameraBounds;
}

/// One of the contact callbacks of Component.
struct Call {
    std::uint32_t which;
    void (Component::*callback)(Collider&);
    const char* name;

    /// Calls `callback` on each component of `collider`'s node, with `other` as the argument. Stops if one of the two
    /// colliders is destroyed.
    void operator()(Ptr<Collider> collider, Ptr<Collider> other) const {
        // The size is read again in each pass, because a callback may change the node's
        // components.
        for (std::size_t i = 0; collider && other && i < collider->GetNode().GetComponents().size(); ++i) {
            Component& component = *collider->GetNode().GetComponents()[i];
            if (component.Overrides(which)) FrameLoop::Guard(component, name, [&] { (component.*callback)(*other); });
        }
    }
};
constexpr Call TriggerEnter = {Component::TriggerEnter, &Component::OnTriggerEnter, "OnTriggerEnter"};
constexpr Call TriggerStay = {Component::TriggerStay, &Component::OnTriggerStay, "OnTriggerStay"};
constexpr Call TriggerExit = {Component::TriggerExit, &Component::OnTriggerExit, "OnTriggerExit"};
constexpr Call ContactEnter = {Component::ContactEnter, &Component::OnContactEnter, "OnContactEnter"};
constexpr Call ContactExit = {Component::ContactExit, &Component::OnContactExit, "OnContactExit"};

// Holds both colliders by Ptr, because the first call may destroy either of them. The second call
// then does nothing.
void CallBoth(const Call& call, Collider* older, Collider* younger) {
    const Ptr<Collider> first = older, second = younger;
    call(first, second);
    call(second, first);
}

const bool isHooked = (FrameLoop::AddHook(FrameLoop::Moment::Physics, [] { Contacts::Get().Step(); }), true);

} // namespace

Contacts& Contacts::Get() {
    // Never freed, because colliders may still be destroyed at the end of the program.
    static auto* contacts = new Contacts;
    return *contacts;
}

void Contacts::Step() {
    Find();
    Merge();
    Tell();
}

void Contacts::Find() {
    ColliderIndex& index = ColliderIndex::Get();
    index.Refresh();
    found.clear();
    // All flags must be set before the first search, because Seek also reads the flag of the
    // collider it finds.
    index.ForEachInGrid([](Collider& collider) { collider.isSeeking = HasListener(collider.GetNode()); });
    index.ForEachInGrid([&](Collider& collider) {
        if (collider.isSeeking) Seek(collider);
    });
    index.ForEachInSwarm([&](Collider& collider) { Seek(collider); });
    // Merge relies on this order. It also puts the duplicates of a pair that touches with several
    // pieces next to each other.
    std::sort(found.begin(), found.end(), [](const Contact& a, const Contact& b) { return a.key < b.key; });
}

void Contacts::Seek(Collider& seeker) {
    const std::uint32_t serial = seeker.GetSerial();
    for (const ColliderPiece& piece : seeker.pieces) {
        ColliderIndex::Get().FindInGrid(piece.bounds, [&](ColliderPiece& near) {
            Collider& other = *near.collider;
            // A collider of the swarm adds its contact whatever the serial numbers are, since the
            // other one cannot find it in the grid.
            const std::uint32_t otherSerial = other.GetSerial();
            // If two colliders in the grid both search, they find each other. Only the younger one then adds the
            // contact.
            if (other.isSeeking && !seeker.isInSwarm && serial < otherSerial) return;
            // Comparing `thing` also rejects the seeker itself, which a search from the grid finds
            // too.
            if (other.thing == seeker.thing || !CanMeet(seeker, other) || !AreOverlapping(piece, near)) return;
            const std::uint32_t changes = seeker.changes + other.changes;
            // The younger serial fills the upper 32 bits, so the key does not depend on who
            // searched. Serials 5 and 9 give 9 * 2^32 + 5 either way.
            if (serial < otherSerial)
                found.push_back({std::uint64_t(otherSerial) << 32 | serial, &seeker, &other, changes});
            else
                found.push_back({std::uint64_t(serial) << 32 | otherSerial, &other, &seeker, changes});
        });
    }
}

// Walks both sorted lists side by side. If the old keys are 3 and 7 and the found ones 3 and 5,
// then 3 continues and keeps isTold, 5 is new and raises both counts, and 7 is kept once more with
// isApart set, so that Tell can end it.
void Contacts::Merge() {
    merged.clear();
    auto last = contacts.begin();
    auto keepUntil = [&](std::uint64_t key) {
        for (; last != contacts.end() && last->key < key; ++last) {
            // End has already lowered the counts of such a contact, and its pointers may be
            // invalid, so it is dropped.
            if (last->isOver) continue;
            last->isApart = true;
            merged.push_back(*last);
        }
    };
    for (const Contact& now : found) {
        if (!merged.empty() && merged.back().key == now.key) continue; // one contact, even if several pieces touch
        keepUntil(now.key);
        merged.push_back(now);
        // If the old contact with this key is over, the pair counts as new: its beginning is
        // reported again, and the counts that End lowered go up again.
        if (last != contacts.end() && last->key == now.key && !last->isOver)
            merged.back().isTold = last->isTold;
        else
            ++now.older->contactCount, ++now.younger->contactCount;
        if (last != contacts.end() && last->key == now.key) ++last;
    }
    keepUntil(~std::uint64_t(0));
    std::swap(contacts, merged);
}

void Contacts::Tell() {
    isTelling = true;
    for (Contact& contact : contacts) {
        if (contact.isOver) continue;
        if (contact.isApart)
            End(contact);
        else
            Tell(contact);
        // Reports the exit queued by End above as well as those that Leave queued during the
        // callbacks of this contact.
        TellExits(0);
    }
    isTelling = false;
}

void Contacts::Tell(Contact& contact) {
    Collider &older = *contact.older, &younger = *contact.younger;
    if (IsDoomed(older) || IsDoomed(younger)) return;
    older.Follow();
    younger.Follow();
    // The pieces are compared again only if the sum shows a change. A contact that fails here
    // stays in the list, and the next step decides whether it continues.
    if (older.changes + younger.changes != contact.changes && !AreStillOverlapping(contact)) return;

    const bool isTrigger = older.IsTrigger() || younger.IsTrigger();
    if (!contact.isTold) {
        // Set before the calls, so that End queues an exit if one of these callbacks disables a
        // collider.
        contact.isTold = true;
        CallBoth(isTrigger ? TriggerEnter : ContactEnter, &older, &younger);
    }
    // A trigger gets its first stay call in the same step as the enter call, unless that call has
    // ended the contact.
    if (isTrigger && !contact.isOver) CallBoth(TriggerStay, &older, &younger);
}

bool Contacts::AreStillOverlapping(const Contact& contact) {
    for (const ColliderPiece& a : contact.older->pieces)
        for (const ColliderPiece& b : contact.younger->pieces)
            if (AreOverlapping(a, b)) return true;
    return false;
}

void Contacts::Leave(Collider& collider) {
    const std::size_t from = exits.size();
    // Each call of End lowers contactCount, so the loop stops at the collider's last contact and
    // does not start if there is none.
    for (auto contact = contacts.begin(); collider.contactCount > 0; ++contact) {
        ZORVAN_ASSERT(contact != contacts.end()); // contactCount is the number of the collider's contacts in the list
        if (!contact->isOver && (contact->older == &collider || contact->younger == &collider)) End(*contact);
    }
    if (!isTelling) TellExits(from);
}

void Contacts::End(Contact& contact) {
    contact.isOver = true;
    --contact.older->contactCount;
    --contact.younger->contactCount;
    const bool isTrigger = contact.older->IsTrigger() || contact.younger->IsTrigger();
    if (contact.isTold) exits.push_back({contact.older, contact.younger, isTrigger});
}

void Contacts::TellExits(std::size_t from) {
    // Callbacks can append further exits while isTelling is set, and this loop reaches them too.
    // The entry is copied because appending may move the array.
    for (std::size_t i = from; i < exits.size(); ++i) {
        const Exit exit = exits[i];
        if (!exit.older || !exit.younger) continue;
        // If both colliders are being destroyed, as at the end of a scene, nobody needs the callbacks.
        if (IsDoomed(*exit.older) && IsDoomed(*exit.younger)) continue;
        CallBoth(exit.isTrigger ? TriggerExit : ContactExit, exit.older, exit.younger);
    }
    // Entries before `from` belong to a caller that is still working through them.
    exits.resize(from);
}

} // namespace Zorvan
