#pragma once

#include "framework/movement/Movement.h"

namespace Zorvan {
class Body;
}

namespace Zorvan::Runtime {

/// Moves its node, and its physics body if it has one, without looking where it goes.
class TranslateMovement : public Movement {
    ZORVAN_CLASS(TranslateMovement, Movement)
public:
    void OnCreate() override;

    /// These keep the depth.
    Vec2 GetPosition2D() const;
    void SetPosition2D(Vec2 value);
    /// The same for something that moves on its own: contacts on the way are noticed with the next physics step.
    void MovePosition2D(Vec2 position) { SetPosition2D(position); }

    Vec2 Move2D(Vec2 move, float speed) override;
    /// Goes towards a target and stops there.
    virtual void StepMove2D(Vec2 target, float speed);
    virtual void StepMove(Vec3 target, float speed);

private:
    /// Usually that of the same node.
    Ptr<Body> rigidbody;
};

} // namespace Zorvan::Runtime
