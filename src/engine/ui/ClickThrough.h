#pragma once

#include "engine/scene/Component.h"

namespace Zorvan {

/// Below its node only controls keep the buttons of the mouse from the game. The rest still hears the mouse hover, so a
/// counter on a HUD can show its tip and be shot through.
class ClickThrough final : public Component {
    ZORVAN_CLASS(ClickThrough, Component)
};

} // namespace Zorvan
