#pragma once

#include "framework/actors/ActorComponent.h"

namespace Zorvan::Runtime {

/// Something of the game's world that can be sent somewhere and turned towards something.
class Actor : public ActorComponent {
    ZORVAN_CLASS(Actor, ActorComponent)
public:
    /// Both go on by themselves; see CoFunction for how they end.
    RoutineHandle MoveTo2D(Vec2 target, float speed, float maxDistance);
    RoutineHandle RotateTo2D(Vec2 direction, float speed, float maxMagnitudeDelta, float maxAngle);
};

using ActorEvent = Event<Actor*>;

} // namespace Zorvan::Runtime
