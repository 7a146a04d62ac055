#pragma once

#include <vector>

#include "framework/actors/Actor.h"

namespace Zorvan::Runtime {

/// Keeps a list of the actors inside the trigger on its node, of the kinds that it is told to look for.
class ActorCollector : public ActorComponent {
    ZORVAN_CLASS(ActorCollector, ActorComponent)
public:
    /// Is raised for each collider that comes in, also if its actor is in the list already.
    ActorEvent onCollect;
    /// Is raised when something was taken off the list. The actor is null if that was only what no longer exists.
    ActorEvent onRemove;

    const std::vector<Ptr<Actor>>& GetCollectedActors() const { return collectedActors; }

    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Collider& other) override;

private:
    std::vector<Ptr<Actor>> actorTypes; ///< Examples of the classes to look for.
    std::vector<Ptr<Actor>> collectedActors;

    /// Returns the actor that a collider belongs to, or null if it is of another kind.
    Actor* FindValidActor(const Collider& collider) const;
};

} // namespace Zorvan::Runtime
