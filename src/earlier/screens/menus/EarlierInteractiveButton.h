#pragma once

#include "earlier/Forward.h"
#include "game/screens/home/InteractiveButton.h"

namespace Zorvan::Game::Earlier {

class CultivationTrigger;

/// The button with which the player uses a station at home, or a pickup in a battle. Shows the icon and the text of the
/// station or pickup that is in reach.
class EarlierInteractiveButton : public InteractiveButton {
    ZORVAN_CLASS(EarlierInteractiveButton, InteractiveButton)
public:
    // Both setters redraw the button. Pass null when the station or pickup is no longer in reach.

    void SetCultivationTrigger(CultivationTrigger* value);
    void SetPickup(Pickup* value);

    void Refresh() override;

private:
    Ptr<CultivationTrigger> _cultivationTrigger;
    Ptr<Pickup> _pickup;
};

} // namespace Zorvan::Game::Earlier
