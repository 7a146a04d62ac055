#pragma once

#include "engine/core/Event.h"
#include "engine/ui/Control.h"

namespace Zorvan {

/// Something to tap.
class Button final : public Control, public ClickHandler {
    ZORVAN_CLASS(Button, Control)
public:
    Event<> onClick;
    /// Enter presses such a button: it sends a form.
    bool isMain = false;
    /// The back key presses such a button: it closes or cancels something.
    bool isBack = false;

    /// Does what a tap does. Nothing happens while the button is off.
    void Click();

    /// Returns the back button that lies in front and that a finger could press now, or null.
    static Button* FindBack();
    /// Returns the main button that lies in front and that a finger could press now, or null.
    static Button* FindMain();

    void OnPointerClick(const PointerEvent&) override { Click(); }
};

} // namespace Zorvan
