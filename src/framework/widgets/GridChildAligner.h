#pragma once

#include "framework/actors/ActorComponent.h"

namespace Zorvan::Runtime {

/// Marks a node whose children stand in a grid.
class GridChildAligner : public ActorComponent {
    ZORVAN_CLASS(GridChildAligner, ActorComponent)
};

} // namespace Zorvan::Runtime
