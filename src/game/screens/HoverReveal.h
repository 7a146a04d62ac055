#pragma once

#include "engine/ui/Pointer.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game {

/// Keeps a tip, or a control that was made for thumbs, out of sight until the mouse asks for it. It fades its node's
/// CanvasGroup in while the pointer is on something below it, or has taken hold there.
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
