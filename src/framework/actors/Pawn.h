#pragma once

#include "framework/actors/Actor.h"

namespace Zorvan::Runtime {

class Controller;
class Movement;

/// An actor that somebody can steer: a controller takes possession of it.
class Pawn : public Actor {
    ZORVAN_CLASS(Pawn, Actor)
public:
    /// Finds the movement on the same node. Overrides call it first.
    void OnCreate() override;

    /// Remembers who steers the pawn. Call Controller::Possess to take one.
    virtual void PossessController(Controller& newController);

    Controller* GetController() const { return controller; }
    Movement* GetMovement() const { return movement; }

private:
    Ptr<Controller> controller;
    Ptr<Movement> movement;
};

} // namespace Zorvan::Runtime
