#pragma once

#include "engine/ui/Pointer.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game {

/// Hides a hint or a touch control until the mouse is over it. The CanvasGroup of this node fades in while the pointer
/// is over a widget below the node, or is dragging one.
class HoverReveal : public Widget, public HoverHandler {
    ZORVAN_CLASS(HoverReveal, Widget)
public:
    void OnPointerEnter(const PointerEvent&) override { isHovered = isRevealed = true; }
    void OnPointerLeave(const PointerEvent&) override { isHovered = false; }
    void OnFrame() override;

private:
    bool isHovered = false, isRevealed = false;
};

} // namespace Zorvan::Game
