/*
 * Feeds one button from either of two sources. A setter stores its source and asks for a redraw,
 * and Refresh picks the icon and the text before it hands over to the base class.
 */
#include "earlier/screens/menus/EarlierInteractiveButton.h"

#include "earlier/buildings/CultivationTrigger.h"
#include "earlier/buildings/Pickup.h"
#include "engine/core/Describe.h"
#include "framework/widgets/CultureTextWidget.h"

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
    buttonIconSprite = nullptr;
    CultureText text;
    // A trigger wins over a pickup when both are set. With neither, the icon stays null from the
    // reset above.
    if (_cultivationTrigger) {
        buttonIconSprite = _cultivationTrigger->buttonIcon;
        text = _cultivationTrigger->buttonText;
    } else if (_pickup) {
        buttonIconSprite = _pickup->buttonIcon;
        text = _pickup->buttonText;
    }
    InteractiveButton::Refresh();
    if (auto* label = Get<CultureTextWidget>(); label && text.IsValid()) label->SetText(text.GetText());
}

} // namespace Zorvan::Game::Earlier
