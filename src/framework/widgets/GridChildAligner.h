#pragma once

#include "framework/actors/ActorComponent.h"

namespace Zorvan::Runtime {

/// Marks a node whose children are arranged in a grid.
class GridChildAligner : public ActorComponent {
    ZORVAN_CLASS(GridChildAligner, ActorComponent)
};

} // namespace Zorvan::Runtime
