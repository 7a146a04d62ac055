#pragma once

#include "framework/actors/Controller.h"

namespace Zorvan::Runtime {

class CameraMovement;

/// Provides the hero and the camera of a scene. Each scene has its own game mode.
class GameMode : public Actor {
    ZORVAN_CLASS(GameMode, Actor)
public:
    virtual Pawn* GetCharacter() const { return nullptr; }
    virtual CameraMovement* GetMainCamera() const { return nullptr; }

    /// Returns the game mode of the first player, or null if there is none.
    static GameMode* GetInstance();

protected:
    /// The hero, as set in content. Only subclasses use it.
    Ptr<Pawn> character;
    /// The controller, as set in content. Only subclasses use it.
    Ptr<Controller> controller;
};

} // namespace Zorvan::Runtime
