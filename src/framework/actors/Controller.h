#pragma once

#include "framework/actors/Pawn.h"

namespace Zorvan::Runtime {

/// Decides what a pawn does, either by the input of a player or by rules.
class Controller : public Actor {
    ZORVAN_CLASS(Controller, Actor)
public:
    void Possess(Pawn& newPawn);
    /// Called after Possess has connected the controller with its new pawn.
    virtual void OnPossess() {}

    Pawn* GetPawn() const { return pawn; }

private:
    Ptr<Pawn> pawn;
};

/// The base of all controllers that do not need the input of a player.
class AIController : public Controller {
    ZORVAN_CLASS(AIController, Controller)
};

} // namespace Zorvan::Runtime
