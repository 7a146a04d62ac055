#pragma once

#include "tree/model/SkillModel.h"

namespace Zorvan::Game {

/// Stands on a trigger collider and turns its contacts into the model's hooks. While it is switched off it hears
/// nothing.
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

    /// Lets the context speak of a contact with a collider, and returns it.
    FProbe* Prepare(Collider& other);
};

/// A component that templates name but that does nothing: it stands for contacts in space, and this game has contacts
/// in the plane only.
class CollisionNotify : public Component {
    ZORVAN_CLASS(CollisionNotify, Component)
};

} // namespace Zorvan::Game
