#include "earlier/screens/menus/EarlierInteractiveButton.h"

#include "earlier/buildings/CultivationTrigger.h"
#include "earlier/buildings/Pickup.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(EarlierInteractiveButton);

void EarlierInteractiveButton::SetCultivationTrigger(CultivationTrigger* value) {
    _cultivationTrigger = value;
    Refresh();
}

void EarlierInteractiveButton::SetPickup(Pickup* value) {
    _pickup = value;
    Refresh();
}

void EarlierInteractiveButton::Refresh() {
    buttonIconSprite = _pickup ? _pickup->buttonIcon : nullptr;
    if (_cultivationTrigger) buttonIconSprite = _cultivationTrigger->buttonIcon;
    InteractiveButton::Refresh();
}

} // namespace Zorvan::Game::Earlier
