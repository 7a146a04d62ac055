/*
 * Clicks from the pointer and from code both end in Click, while the button for a key is searched
 * anew among the reachable controls at each call.
 */
#include "engine/ui/Button.h"

#include "engine/core/Describe.h"

namespace Zorvan {

ZORVAN_DESCRIBE(Button) {
    ZORVAN_OPTIONAL(onClick);
    type.Field("back", &Button::isBack);
    type.Field("main", &Button::isMain);
    ZORVAN_METHODS(Click);
}

namespace {

template<bool Button::*Role> Button* FindFrontButton() {
    const std::vector<Control*> buttons = Control::FindReachable([](const Control& control) {
        const auto* button = control.As<Button>();
        return button && button->*Role;
    });
    // The list runs from back to front, so its last entry is the frontmost match.
    return buttons.empty() ? nullptr : buttons.back()->As<Button>();
}

} // namespace

void Button::Click() {
    if (CanInteract()) onClick.Invoke();
}

Button* Button::FindBack() { return FindFrontButton<&Button::isBack>(); }
Button* Button::FindMain() { return FindFrontButton<&Button::isMain>(); }

} // namespace Zorvan
