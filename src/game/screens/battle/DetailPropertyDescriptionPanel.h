#pragma once

#include "game/screens/Screens.h"

namespace Zorvan::Game {

/// A panel with details that is built entirely in content files. This class adds nothing to Widget.
class DetailPropertyDescriptionPanel : public Widget {
    ZORVAN_CLASS(DetailPropertyDescriptionPanel, Widget)
};

} // namespace Zorvan::Game
