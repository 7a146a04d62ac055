/*
 * Turns trigger events into a list of actors, using FindValidActor to pick the matching component
 * on the collider's node.
 */
#include "framework/actors/ActorCollector.h"

#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Runtime {

ZORVAN_FIELDS(ActorCollector, actorTypes, onCollect, onRemove);

void ActorCollector::OnTriggerEnter(Collider& other) {
    Actor* actor = FindValidActor(other);
    if (!actor) return;
    CollectionExtention::AddUnique(collectedActors, Ptr<Actor>(actor));
    onCollect.Invoke(actor);
}

void ActorCollector::OnTriggerExit(Collider& other) {
    Actor* actor = FindValidActor(other);
    // Entries whose actor was destroyed are dropped along the way, so `actor` may be null here
    // although something was removed.
    if (std::erase_if(collectedActors, [&](const Ptr<Actor>& entry) { return !entry || entry == actor; }) > 0)
        onRemove.Invoke(actor);
}

Actor* ActorCollector::FindValidActor(const Collider& collider) const {
    for (const auto& example : actorTypes) {
        if (!example) continue; // null if content names a missing object, which was logged before
        // Subclasses of the example's class match too. The cast is valid because each example is
        // itself an Actor.
        for (Component* component : collider.GetNode().GetComponents())
            if (component->GetType().Is(example->GetType())) return static_cast<Actor*>(component);
    }
    return nullptr;
}

} // namespace Zorvan::Runtime
