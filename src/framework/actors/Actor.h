#pragma once

#include "framework/actors/ActorComponent.h"

namespace Zorvan::Runtime {

/// The base of all objects in the game's world that can be moved and turned.
class Actor : public ActorComponent {
    ZORVAN_CLASS(Actor, ActorComponent)
public:
    /// Starts to move the actor; see CoFunction::MoveTo2D.
    RoutineHandle MoveTo2D(Vec2 target, float speed, float maxDistance);
    /// Starts to turn the actor; see CoFunction::RotateTo2D.
    RoutineHandle RotateTo2D(Vec2 direction, float speed, float maxMagnitudeDelta, float maxAngle);
};

using ActorEvent = Event<Actor*>;

} // namespace Zorvan::Runtime
