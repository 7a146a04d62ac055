#pragma once

#include "framework/actors/ActorComponent.h"

namespace Zorvan::Runtime {

/// The base of components that move a node. It only stores the speed, in units per second.
class Movement : public ActorComponent {
    ZORVAN_CLASS(Movement, ActorComponent)
public:
    float initSpeed = 1; ///< The speed that content sets and that ResetSpeed restores.

    void OnCreate() override;

    virtual float GetSpeed() const { return localSpeed; }
    virtual void SetSpeed(float value) { localSpeed = value; }
    void ResetSpeed() { SetSpeed(initSpeed); }

    /// Moves for the time of this frame and returns the change of position. This base class does not move.
    virtual Vec2 Move2D(Vec2 move, float speed);

protected:
    float localSpeed = 0;
};

} // namespace Zorvan::Runtime
