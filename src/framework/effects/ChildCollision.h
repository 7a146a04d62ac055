#pragma once

#include "engine/core/Event.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan::Runtime {

/// Passes the contacts of the trigger on its node on to whoever listens, usually something further up.
class ChildCollision : public ActorComponent {
    ZORVAN_CLASS(ChildCollision, ActorComponent)
public:
    CallbackList<Collider&> onCollisionBegin, onCollisionEnd;
    /// Is raised by whoever moves the trigger. What the trigger touches then counts as touched anew.
    CallbackList<> onCollisionContinue;

    void OnTriggerEnter(Collider& other) override { onCollisionBegin(other); }
    void OnTriggerExit(Collider& other) override { onCollisionEnd(other); }
    void CollisionContinue() { onCollisionContinue(); }
};

} // namespace Zorvan::Runtime
