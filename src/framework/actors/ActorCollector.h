#pragma once

#include <vector>

#include "framework/actors/Actor.h"

namespace Zorvan::Runtime {

/// Keeps a list of the actors inside the trigger on its node, of the kinds that it is told to look for.
class ActorCollector : public ActorComponent {
    ZORVAN_CLASS(ActorCollector, ActorComponent)
public:
    /// Raised for each collider that comes in, also of an actor that is in the list already.
    ActorEvent onCollect;
    /// Raised when something was taken off the list; with none when that was only what no longer exists.
    ActorEvent onRemove;

    const std::vector<Ptr<Actor>>& GetCollectedActors() const { return collectedActors; }

    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Collider& other) override;

private:
    /// Each stands for its class.
    std::vector<Ptr<Actor>> actorTypes;
    std::vector<Ptr<Actor>> collectedActors;

    Actor* FindValidActor(const Collider& collider) const;
};

} // namespace Zorvan::Runtime
