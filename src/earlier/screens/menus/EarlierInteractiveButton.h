#pragma once

#include "earlier/Forward.h"
#include "game/screens/home/InteractiveButton.h"

namespace Zorvan::Game::Earlier {

class CultivationTrigger;

/// Shows the icon of the station, or else of the pickup, that is in reach.
class EarlierInteractiveButton : public InteractiveButton {
    ZORVAN_CLASS(EarlierInteractiveButton, InteractiveButton)
public:
    // The setters also redraw.

    void SetCultivationTrigger(CultivationTrigger* value);
    void SetPickup(Pickup* value);

    void Refresh() override;

private:
    Ptr<CultivationTrigger> _cultivationTrigger;
    Ptr<Pickup> _pickup;
};

} // namespace Zorvan::Game::Earlier
