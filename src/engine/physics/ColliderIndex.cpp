/*
 * Keeps each collider in one of two lists, chosen by its node's layer and isMeetingSkills. Enter
 * adds a collider or marks its existing entry live, Leave only marks the entry as not live and
 * clears the grid of its pieces, and Forget removes the entry. Refresh updates the pieces and
 * moves colliders whose list no longer fits.
 */
#include "engine/physics/ColliderIndex.h"

#include "engine/core/Assert.h"

namespace Zorvan {

namespace {

bool BelongsToSwarm(const Collider& collider) {
    return collider.GetNode().layer == Layers::Skill && !collider.isMeetingSkills;
}

} // namespace

ColliderIndex& ColliderIndex::Get() {
    // Never freed, because colliders may still be destroyed at the end of the program.
    static auto* index = new ColliderIndex;
    return *index;
}

void ColliderIndex::Enter(Collider& collider) {
    if (BelongsToSwarm(collider) != collider.isInSwarm) {
        // Forget chooses the list by isInSwarm, so it must run before the flag flips. It also
        // resets placeInList to -1, so the collider is added to its new list below.
        Forget(collider);
        collider.isInSwarm = !collider.isInSwarm;
    }
    CallbackOrder& order = collider.isInSwarm ? swarm : others;
    if (collider.placeInList < 0) order.Add(collider, 0, collider.placeInList);
    order.SetLive(0, collider.placeInList, true);
    collider.isReshaped = true;
}

void ColliderIndex::Leave(Collider& collider) {
    ZORVAN_ASSERT(collider.placeInList >= 0); // Enter must be called first
    (collider.isInSwarm ? swarm : others).SetLive(0, collider.placeInList, false);
    TakeFromGrid(collider);
}

void ColliderIndex::Forget(Collider& collider) {
    if (collider.placeInList < 0) return;
    (collider.isInSwarm ? swarm : others).Remove(0, collider.placeInList);
    collider.placeInList = -1;
}

void ColliderIndex::TakeFromGrid(Collider& collider) {
    for (ColliderPiece& piece : collider.pieces) grid.Take(piece);
}

void ColliderIndex::Refresh() {
    for (CallbackOrder* order : {&swarm, &others}) {
        order->Tidy();
        ForEach(*order, [&](Collider& collider) {
            if (BelongsToSwarm(collider) != collider.isInSwarm) strays.push_back(&collider);
            collider.Follow();
        });
    }
    // Waits until both loops are done, because Leave and Enter change the lists being walked.
    for (Collider* stray : strays) {
        Leave(*stray);
        Enter(*stray);
        stray->Follow();
    }
    strays.clear();
}

} // namespace Zorvan
