#pragma once

#include "framework/actors/Controller.h"

namespace Zorvan::Runtime {

class CameraMovement;

/// What is played in a scene. Each scene has its own, which knows the hero and the camera.
class GameMode : public Actor {
    ZORVAN_CLASS(GameMode, Actor)
public:
    virtual Pawn* GetCharacter() const { return nullptr; }
    virtual CameraMovement* GetMainCamera() const { return nullptr; }

    /// That of the first player; none before there is a game.
    static GameMode* GetInstance();

protected:
    /// Authored for subclasses; nothing here looks at them.
    Ptr<Pawn> character;
    Ptr<Controller> controller;
};

} // namespace Zorvan::Runtime
