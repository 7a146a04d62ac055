#pragma once

#include "game/screens/AnimateWindow.h"
#include "game/screens/OlderLayer.h"

namespace Zorvan::Game {

/// A window that the avatar opens by walking up to a station of the home hall and using it.
class CultivationTriggerWindow : public AnimateWindow {
    ZORVAN_CLASS(CultivationTriggerWindow, AnimateWindow)
public:
    // The older layer of the game defines these.
    CultivationTrigger* GetCultivationTrigger() const;
    void SetCultivationTrigger(CultivationTrigger* value);
    /// The rest of CloseFinished: the avatar may move again, and the camera turns back.
    void LeaveCultivationTrigger();
    Ptr<CultivationTrigger> cultivationTriggerCom;
};

} // namespace Zorvan::Game
