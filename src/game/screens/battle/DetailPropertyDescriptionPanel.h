#pragma once

#include "game/screens/Screens.h"

namespace Zorvan::Game {

/// A panel with details in content files. Adds nothing to the base class.
class DetailPropertyDescriptionPanel : public Widget {
    ZORVAN_CLASS(DetailPropertyDescriptionPanel, Widget)
};

} // namespace Zorvan::Game
