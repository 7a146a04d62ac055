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

    Vec2 GetPosition2D() const;
    /// Places the node in the plane. Its depth stays.
    void SetPosition2D(Vec2 value);
    /// Places something that moves on its own. Contacts on the way are noticed with the next physics step.
    void MovePosition2D(Vec2 position) { SetPosition2D(position); }

    Vec2 Move2D(Vec2 move, float speed) override;
    /// Goes towards a target for the length of this frame and stops there.
    virtual void StepMove2D(Vec2 target, float speed);
    /// Goes towards a target in space for the length of this frame and stops there.
    virtual void StepMove(Vec3 target, float speed);

private:
    Ptr<Body> rigidbody; ///< The body of the same node, unless content has set another one.
};

} // namespace Zorvan::Runtime
