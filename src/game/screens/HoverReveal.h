#pragma once

#include "engine/ui/Pointer.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game {

/// Hides a tip, or a control that was made for thumbs, until the mouse asks for it. The CanvasGroup of its node fades
/// in while the pointer is on something below the node, or holds something there.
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
