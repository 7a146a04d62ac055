#pragma once

#include "game/screens/Screens.h"

namespace Zorvan::Game {

/// Marks a panel of details in content. It does nothing itself.
class DetailPropertyDescriptionPanel : public Widget {
    ZORVAN_CLASS(DetailPropertyDescriptionPanel, Widget)
};

} // namespace Zorvan::Game
