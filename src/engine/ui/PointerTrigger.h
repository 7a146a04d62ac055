#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "engine/ui/Pointer.h"

namespace Zorvan {

/// Raises events for presses and clicks on its node. Content and code can add listeners to them.
class PointerTrigger final : public Component, public PressHandler, public ClickHandler {
    ZORVAN_CLASS(PointerTrigger, Component)
public:
    Event<const PointerEvent&> onPress, onRelease, onClick;

    void OnPointerPress(const PointerEvent& event) override { onPress.Invoke(event); }
    void OnPointerRelease(const PointerEvent& event) override { onRelease.Invoke(event); }
    void OnPointerClick(const PointerEvent& event) override { onClick.Invoke(event); }
};

} // namespace Zorvan
