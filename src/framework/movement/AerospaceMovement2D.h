#pragma once

#include "framework/actors/Controller.h"
#include "framework/movement/TranslateMovement.h"

namespace Zorvan::Runtime {

/// Moves and turns to where it is told; each new order replaces the last one of its kind.
class AerospaceMovement2D : public TranslateMovement {
    ZORVAN_CLASS(AerospaceMovement2D, TranslateMovement)
public:
    virtual void MoveTo(Vec2 target, float speed);
    virtual void RotateTo(Vec2 direction, float speed);

    /// These start beside what goes on already; see CoFunction.
    RoutineHandle StartMoveTo(Vec2 target, float speed, float maxDistance);
    RoutineHandle StartRotateTo(Vec2 target, float speed, float maxMagnitudeDelta, float maxAngle);

private:
    RoutineHandle moveRoutine, rotateRoutine;
};

/// Steers a pawn with such a movement along an axis of input.
class AerospaceController2D : public Controller {
    ZORVAN_CLASS(AerospaceController2D, Controller)
public:
    void OnStart() override;
    void OnPhysicsStep() override;

    float GetMoveSpeed() const { return 1; }
    void SetInputAxis(Vec2 value) { inputAxis = value; }

private:
    Vec2 inputAxis = Vec2(0);
    Ptr<AerospaceMovement2D> movement;
};

} // namespace Zorvan::Runtime
