#pragma once

#include "framework/actors/ActorComponent.h"

namespace Zorvan::Runtime {

/// Marks the node that holds a camera at a distance.
class CameraBoom : public ActorComponent {
    ZORVAN_CLASS(CameraBoom, ActorComponent)
};

} // namespace Zorvan::Runtime
