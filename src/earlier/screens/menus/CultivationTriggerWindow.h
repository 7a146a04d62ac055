#pragma once

#include "earlier/Forward.h"
#include "game/screens/AnimateWindow.h"

namespace Zorvan::Game::Earlier {

class CultivationTrigger;

/// Opens when the role uses a station of the home, and lets the role go when it has closed.
class CultivationTriggerWindow : public AnimateWindow {
    ZORVAN_CLASS(CultivationTriggerWindow, AnimateWindow)
public:
    Ptr<CultivationTrigger> cultivationTrigger; ///< The station that opens the window. May be null.

    void CloseFinished() override;
    /// Lets the role move again, and turns the camera back from a station, which may be null.
    static void LeaveStation(CultivationTrigger* station);
};

} // namespace Zorvan::Game::Earlier
