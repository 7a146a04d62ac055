#pragma once

#include "earlier/Forward.h"
#include "game/screens/AnimateWindow.h"

namespace Zorvan::Game::Earlier {

class CultivationTrigger;

/// The base of windows that open when the player's role uses a station at home, such as the forge. The role can't move
/// until the window has closed.
class CultivationTriggerWindow : public AnimateWindow {
    ZORVAN_CLASS(CultivationTriggerWindow, AnimateWindow)
public:
    Ptr<CultivationTrigger> cultivationTrigger; ///< The station that has opened the window. May be null.

    void CloseFinished() override;
    /// Lets the player's role move again, and turns the camera away from the station. `station` may be null.
    static void LeaveStation(CultivationTrigger* station);
};

} // namespace Zorvan::Game::Earlier
