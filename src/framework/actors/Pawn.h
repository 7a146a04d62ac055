#pragma once

#include "framework/actors/Actor.h"

namespace Zorvan::Runtime {

class Controller;
class Movement;

/// An actor that a Controller can control.
class Pawn : public Actor {
    ZORVAN_CLASS(Pawn, Actor)
public:
    /// Finds the movement on the same node. Overrides must call it first.
    void OnCreate() override;

    /// Stores the controller of the pawn. Called by Controller::Possess.
    virtual void PossessController(Controller& newController);

    Controller* GetController() const { return controller; }
    Movement* GetMovement() const { return movement; }

private:
    Ptr<Controller> controller;
    Ptr<Movement> movement;
};

} // namespace Zorvan::Runtime
