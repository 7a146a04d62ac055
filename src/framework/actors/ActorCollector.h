#pragma once

#include <vector>

#include "framework/actors/Actor.h"

namespace Zorvan::Runtime {

/// Keeps a list of all actors of certain classes that are inside the trigger on its node.
class ActorCollector : public ActorComponent {
    ZORVAN_CLASS(ActorCollector, ActorComponent)
public:
    /// Raised each time a collider of such an actor enters the trigger, even if the actor is already in the list.
    ActorEvent onCollect;
    /// Raised when actors were removed from the list. The argument is the actor that has left the trigger, or null if
    /// only destroyed actors were removed.
    ActorEvent onRemove;

    const std::vector<Ptr<Actor>>& GetCollectedActors() const { return collectedActors; }

    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Collider& other) override;

private:
    std::vector<Ptr<Actor>> actorTypes; ///< One example of each class that is added to the list.
    std::vector<Ptr<Actor>> collectedActors;

    /// Returns the actor on the node of a collider, or null if it has none of the classes in actorTypes.
    Actor* FindValidActor(const Collider& collider) const;
};

} // namespace Zorvan::Runtime
