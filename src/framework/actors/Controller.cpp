/*
 * Links controller and pawn in both directions before OnPossess runs, so overrides can use
 * GetPawn.
 */
#include "framework/actors/Controller.h"

#include "engine/core/Describe.h"

namespace Zorvan::Runtime {

ZORVAN_REGISTER(Controller, AIController);

void Controller::Possess(Pawn& newPawn) {
    pawn = &newPawn;
    newPawn.PossessController(*this);
    OnPossess();
}

} // namespace Zorvan::Runtime
