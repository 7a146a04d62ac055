#pragma once

#include "framework/movement/TranslateMovement.h"

namespace Zorvan::Runtime {

/// Moves and turns its node to where it is told. Each new order replaces the last one of its kind.
class AerospaceMovement2D : public TranslateMovement {
    ZORVAN_CLASS(AerospaceMovement2D, TranslateMovement)
public:
    virtual void MoveTo(Vec2 target, float speed);
    virtual void RotateTo(Vec2 direction, float speed);

    /// Starts a move beside those that go on already; see CoFunction::MoveTo2D.
    RoutineHandle StartMoveTo(Vec2 target, float speed, float maxDistance);
    /// Starts a turn beside those that go on already; see CoFunction::RotateTo2D.
    RoutineHandle StartRotateTo(Vec2 target, float speed, float maxMagnitudeDelta, float maxAngle);

private:
    RoutineHandle moveRoutine, rotateRoutine;
};

} // namespace Zorvan::Runtime
