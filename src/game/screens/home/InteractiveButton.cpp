/*
 * Shows the icon of the current object on the button, or the stored default icon if the object has
 * none.
 */
#include "game/screens/home/InteractiveButton.h"

#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(InteractiveButton) {
    ZORVAN_REQUIRED(_icon);
    ZORVAN_OPTIONAL(_button);
}

void InteractiveButton::Init() {
    // Init should run before SetButtonIcon, or an object's icon could be stored as the default. A
    // default that is already set is kept.
    if (!_defaultIcon) _defaultIcon = _icon->GetSprite();
    if (!_button) _button = Get<Button>();
}

void InteractiveButton::SetButtonIcon(Sprite* value) {
    buttonIconSprite = value;
    Refresh();
}

void InteractiveButton::Refresh() { _icon->SetSprite(buttonIconSprite ? buttonIconSprite : _defaultIcon); }

} // namespace Zorvan::Game
