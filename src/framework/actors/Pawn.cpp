/*
 * Looks up the movement once at creation, and keeps the controller that Controller::Possess hands
 * over.
 */
#include "framework/actors/Pawn.h"

#include "engine/core/Describe.h"
#include "framework/actors/Controller.h"
#include "framework/movement/Movement.h"

namespace Zorvan::Runtime {

ZORVAN_REGISTER(Pawn);

void Pawn::OnCreate() { movement = Get<Movement>(); }

void Pawn::PossessController(Controller& newController) { controller = &newController; }

} // namespace Zorvan::Runtime
