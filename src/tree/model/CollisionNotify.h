#pragma once

#include "tree/model/SkillModel.h"

namespace Zorvan::Game {

/// Tells a model when another collider touches the trigger collider on this node. Does nothing while it is disabled.
class Collision2DNotify : public Component {
    ZORVAN_CLASS(Collision2DNotify, Component)
public:
    Ptr<SkillModelBranch> skillModel;

    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Collider& other) override;
    virtual void Enter(FProbe* probe);
    virtual void Exit(FProbe* probe) {}

private:
    Ref<FCollisionProbeContext> collisionProbeContext = MakeRef<FCollisionProbeContext>();

    /// Finds the model to which `other` belongs, stores this model in collisionProbeContext, and returns the context.
    FProbe* Prepare(Collider& other);
};

/// Does nothing. Templates contain this component for 3D contacts, but this game only has 2D contacts.
class CollisionNotify : public Component {
    ZORVAN_CLASS(CollisionNotify, Component)
};

} // namespace Zorvan::Game
