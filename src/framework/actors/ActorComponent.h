#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"

namespace Zorvan::Runtime {

/// The base of all components of the game.
class ActorComponent : public Component {
    ZORVAN_CLASS(ActorComponent, Component)
};

using ActorComponentEvent = Event<ActorComponent*>;

/// A mark for nodes whose children stand in a grid.
class GridChildAligner : public ActorComponent {
    ZORVAN_CLASS(GridChildAligner, ActorComponent)
};

} // namespace Zorvan::Runtime
