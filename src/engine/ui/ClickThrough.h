#pragma once

#include "engine/scene/Component.h"

namespace Zorvan {

/// Lets clicks on its node and the node's descendants pass to the game, except clicks on controls. All these elements
/// still react to hovering. For example, a counter on the HUD can show a tooltip without blocking shots.
class ClickThrough final : public Component {
    ZORVAN_CLASS(ClickThrough, Component)
};

} // namespace Zorvan
