#pragma once

#include "engine/core/Event.h"
#include "engine/ui/Control.h"

namespace Zorvan {

/// Something to tap.
class Button final : public Control, public ClickHandler {
    ZORVAN_CLASS(Button, Control)
public:
    Event<> onClick;

    /// What a tap does; nothing while the button is off.
    void Click();
    void OnPointerClick(const PointerEvent&) override { Click(); }
};

} // namespace Zorvan
