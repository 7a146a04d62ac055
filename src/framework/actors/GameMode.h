#pragma once

#include "framework/actors/Controller.h"

namespace Zorvan::Runtime {

class CameraMovement;

/// Stands for what is played in a scene. Each scene has its own, which knows the hero and the camera.
class GameMode : public Actor {
    ZORVAN_CLASS(GameMode, Actor)
public:
    virtual Pawn* GetCharacter() const { return nullptr; }
    virtual CameraMovement* GetMainCamera() const { return nullptr; }

    /// Returns the game mode of the first player, or null before there is a game.
    static GameMode* GetInstance();

protected:
    /// The authored hero. Only subclasses use it.
    Ptr<Pawn> character;
    /// The authored controller. Only subclasses use it.
    Ptr<Controller> controller;
};

} // namespace Zorvan::Runtime
