#pragma once

#include "engine/core/Event.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan::Runtime {

/// Passes the contacts of the trigger on its node to its listeners, which usually belong to a parent node.
class ChildCollision : public ActorComponent {
    ZORVAN_CLASS(ChildCollision, ActorComponent)
public:
    CallbackList<Collider&> onCollisionBegin, onCollisionEnd;
    /// Raised when code has moved the trigger. Listeners then treat everything that the trigger touches as touched
    /// again.
    CallbackList<> onCollisionContinue;

    void OnTriggerEnter(Collider& other) override { onCollisionBegin(other); }
    void OnTriggerExit(Collider& other) override { onCollisionEnd(other); }
    void CollisionContinue() { onCollisionContinue(); }
};

} // namespace Zorvan::Runtime
