#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"

namespace Zorvan::Runtime {

/// The base of all components of the game.
class ActorComponent : public Component {
    ZORVAN_CLASS(ActorComponent, Component)
};

using ActorComponentEvent = Event<ActorComponent*>;

} // namespace Zorvan::Runtime
