#pragma once

#include "framework/actors/Controller.h"

namespace Zorvan::Runtime {

class AerospaceMovement2D;

/// Moves its pawn in the direction of inputAxis. The pawn must have an AerospaceMovement2D.
class AerospaceController2D : public Controller {
    ZORVAN_CLASS(AerospaceController2D, Controller)
public:
    Vec2 inputAxis = Vec2(0);

    void OnStart() override;
    void OnPhysicsStep() override;

    float GetMoveSpeed() const { return 1; }

private:
    Ptr<AerospaceMovement2D> movement;
};

} // namespace Zorvan::Runtime
