#pragma once

#include "framework/actors/Pawn.h"

namespace Zorvan::Runtime {

/// The will behind a pawn: a player's, or the computer's.
class Controller : public Actor {
    ZORVAN_CLASS(Controller, Actor)
public:
    void Possess(Pawn& newPawn);
    /// Is called when the controller and its new pawn know each other.
    virtual void OnPossess() {}

    Pawn* GetPawn() const { return pawn; }

private:
    Ptr<Pawn> pawn;
};

/// The base of all controllers that need no player.
class AIController : public Controller {
    ZORVAN_CLASS(AIController, Controller)
};

} // namespace Zorvan::Runtime
