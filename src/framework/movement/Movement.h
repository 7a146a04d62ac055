#pragma once

#include "framework/actors/ActorComponent.h"

namespace Zorvan::Runtime {

/// The base of what moves a node in the plane of the game. It only knows the speed, in units a second.
class Movement : public ActorComponent {
    ZORVAN_CLASS(Movement, ActorComponent)
public:
    float initSpeed = 1; ///< The authored speed, to which ResetSpeed goes back.

    void OnCreate() override;

    virtual float GetSpeed() const { return localSpeed; }
    virtual void SetSpeed(float value) { localSpeed = value; }
    void ResetSpeed() { SetSpeed(initSpeed); }

    /// Moves for the length of this frame and returns the way. The base class stays where it is.
    virtual Vec2 Move2D(Vec2 move, float speed);

protected:
    float localSpeed = 0;
};

} // namespace Zorvan::Runtime
