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

    /// What a tap does; nothing while the button is off.
    void Click();

    /// The back button that lies in front and that a finger could press now; none when there is no such one.
    static Button* FindBack();
    /// The main button that lies in front and that a finger could press now, or null.
    static Button* FindMain();

    void OnPointerClick(const PointerEvent&) override { Click(); }
};

} // namespace Zorvan
