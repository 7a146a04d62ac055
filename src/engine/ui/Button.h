#pragma once

#include "engine/core/Event.h"
#include "engine/ui/Control.h"

namespace Zorvan {

/// A button that the player can click.
class Button final : public Control, public ClickHandler {
    ZORVAN_CLASS(Button, Control)
public:
    Event<> onClick;
    /// If true, the Enter key clicks the button. Used for buttons that send a form.
    bool isMain = false;
    /// If true, the back key clicks the button. Used for buttons that close or cancel something.
    bool isBack = false;

    /// Does the same as a click by the player. Has no effect while the button is disabled.
    void Click();

    /// Returns the frontmost button with isBack that the player could click now, or null if there is none.
    static Button* FindBack();
    /// Returns the frontmost button with isMain that the player could click now, or null if there is none.
    static Button* FindMain();

    void OnPointerClick(const PointerEvent&) override { Click(); }
};

} // namespace Zorvan
