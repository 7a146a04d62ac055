#pragma once

#include "framework/actors/Actor.h"

namespace Zorvan::Runtime {

class Controller;
class Movement;

/// An actor that somebody can steer: a controller takes possession of it.
class Pawn : public Actor {
    ZORVAN_CLASS(Pawn, Actor)
public:
    /// Finds the movement on the same node. Subclasses that extend it call it first.
    void OnCreate() override;

    /// Only notes who steers it; Controller::Possess is the way to take a pawn.
    virtual void PossessController(Controller& newController);

    Controller* GetController() const { return controller; }
    Movement* GetMovement() const { return movement; }

private:
    Ptr<Controller> controller;
    Ptr<Movement> movement;
};

} // namespace Zorvan::Runtime
