#pragma once

#include "framework/actors/ActorComponent.h"

namespace Zorvan::Runtime {

/// The base of the game's own components of the user interface. The owner of a widget calls Construct once to
/// initialise it, and Refresh whenever the shown data has changed.
class Widget : public ActorComponent {
    ZORVAN_CLASS(Widget, ActorComponent)
public:
    /// The four directions, clockwise.
    enum class Direction { up, right, down, left };

    virtual void Construct() {}
    virtual void Refresh() {}
};

} // namespace Zorvan::Runtime
