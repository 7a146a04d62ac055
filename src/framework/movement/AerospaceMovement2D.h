#pragma once

#include "framework/movement/TranslateMovement.h"

namespace Zorvan::Runtime {

/// Moves its node to a target and turns it to a direction. Each call of MoveTo or RotateTo replaces the previous one.
class AerospaceMovement2D : public TranslateMovement {
    ZORVAN_CLASS(AerospaceMovement2D, TranslateMovement)
public:
    virtual void MoveTo(Vec2 target, float speed);
    virtual void RotateTo(Vec2 direction, float speed);

    /// Starts a move without stopping earlier ones; see CoFunction::MoveTo2D.
    RoutineHandle StartMoveTo(Vec2 target, float speed, float maxDistance);
    /// Starts a rotation without stopping earlier ones; see CoFunction::RotateTo2D.
    RoutineHandle StartRotateTo(Vec2 target, float speed, float maxMagnitudeDelta, float maxAngle);

private:
    RoutineHandle moveRoutine, rotateRoutine;
};

} // namespace Zorvan::Runtime
