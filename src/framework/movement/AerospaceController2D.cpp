/*
 * Passes inputAxis to the movement of the pawn in each physics step, and skips the call while the
 * input is about zero.
 */
#include "framework/movement/AerospaceController2D.h"

#include "engine/core/Describe.h"
#include "framework/movement/AerospaceMovement2D.h"

namespace Zorvan::Runtime {

ZORVAN_REGISTER(AerospaceController2D);

void AerospaceController2D::OnStart() { movement = Ptr(GetPawn())->Get<AerospaceMovement2D>(); }

void AerospaceController2D::OnPhysicsStep() {
    if (!SamePlace(inputAxis, Vec2(0))) movement->Move2D(inputAxis, GetMoveSpeed());
}

} // namespace Zorvan::Runtime
