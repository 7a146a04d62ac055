#pragma once

#include "engine/core/Event.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan {
class CapsuleCollider;
}

namespace Zorvan::Runtime {

class LineComponent;

/// Passes the contacts of the trigger on its node on to whoever listens, usually something further up.
class ChildCollision : public ActorComponent {
    ZORVAN_CLASS(ChildCollision, ActorComponent)
public:
    CallbackList<Collider&> onCollisionBegin, onCollisionEnd;
    /// Raised by whoever moves the trigger: what it touches now is touched anew.
    CallbackList<> onCollisionContinue;

    void OnTriggerEnter(Collider& other) override { onCollisionBegin(other); }
    void OnTriggerExit(Collider& other) override { onCollisionEnd(other); }
    void CollisionContinue() { onCollisionContinue(); }
};

/// Keeps the capsule on its node stretched along the line on the same node or above. Other colliders stay as they are.
class LineCollision : public ChildCollision {
    ZORVAN_CLASS(LineCollision, ChildCollision)
public:
    void OnCreate() override;
    void OnFrame() override;

private:
    Ptr<LineComponent> line;
    Ptr<CapsuleCollider> capsuleCollider;
};

} // namespace Zorvan::Runtime
