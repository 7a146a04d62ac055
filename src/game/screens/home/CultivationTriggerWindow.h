#pragma once

#include "game/screens/AnimateWindow.h"

namespace Zorvan::Game {

/// A window that the avatar opens by walking up to a station of the home hall and using it.
class CultivationTriggerWindow : public AnimateWindow {
    ZORVAN_CLASS(CultivationTriggerWindow, AnimateWindow)
};

} // namespace Zorvan::Game
