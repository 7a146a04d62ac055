#pragma once

#include "framework/actors/ActorComponent.h"

namespace Zorvan::Runtime {

/// The base of all parts of the user interface that belong to the game. Whoever owns a widget calls Construct once, to
/// wire it up, and Refresh whenever what it shows has changed.
class Widget : public ActorComponent {
    ZORVAN_CLASS(Widget, ActorComponent)
public:
    /// The four sides, in the order of the clock.
    enum class Direction { up, right, down, left };

    virtual void Construct() {}
    virtual void Refresh() {}
};

} // namespace Zorvan::Runtime
