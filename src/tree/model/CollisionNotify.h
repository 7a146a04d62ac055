#pragma once

#include "tree/model/SkillModel.h"

namespace Zorvan::Game {

/// Stands on a trigger collider and turns its contacts into the model's hooks. While it is switched off it hears
/// nothing.
class Collision2DNotify : public Component {
    ZORVAN_CLASS(Collision2DNotify, Component)
public:
    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Collider& other) override;
    virtual void Enter(FProbe* probe);
    virtual void Exit(FProbe* probe) {}
    Ptr<SkillModelBranch> skillModel;

private:
    Ref<FCollisionProbeContext> collisionProbeContext = MakeRef<FCollisionProbeContext>();

    FProbe* Prepare(Collider& other);
};

/// The same for bodies in space, which this game has none of.
class CollisionNotify : public Component {
    ZORVAN_CLASS(CollisionNotify, Component)
};

} // namespace Zorvan::Game
