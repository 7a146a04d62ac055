#pragma once

#include "framework/movement/Movement.h"

namespace Zorvan {
class Body;
}

namespace Zorvan::Runtime {

/// Moves its node, and its physics body if it has one. Obstacles do not stop it.
class TranslateMovement : public Movement {
    ZORVAN_CLASS(TranslateMovement, Movement)
public:
    void OnCreate() override;

    Vec2 GetPosition2D() const;
    /// Sets x and y of the node. Does not change z.
    void SetPosition2D(Vec2 value);
    /// Does the same as SetPosition2D.
    void MovePosition2D(Vec2 position) { SetPosition2D(position); }

    Vec2 Move2D(Vec2 move, float speed) override;
    /// Moves towards a target for the time of this frame, but not past it. The speed is in units per second.
    virtual void StepMove2D(Vec2 target, float speed);
    /// Moves towards a target, including z, for the time of this frame, but not past it. The speed is in units per
    /// second.
    virtual void StepMove(Vec3 target, float speed);

private:
    Ptr<Body> rigidbody; ///< The body on the same node, unless content has set another one.
};

} // namespace Zorvan::Runtime
