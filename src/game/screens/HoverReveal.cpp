/*
 * Each frame moves the group's alpha towards isRevealed, which outlasts isHovered while the
 * pointer is held.
 */
#include "game/screens/HoverReveal.h"

#include "engine/core/Describe.h"
#include "engine/scene/Time.h"
#include "engine/ui/CanvasGroup.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(HoverReveal);

void HoverReveal::OnFrame() {
    constexpr float FadeSeconds = 0.2f;
    if (!isHovered && !Pointer::IsHeld()) isRevealed = false;
    // A frame of 0.05 seconds changes alpha by 0.25.
    if (auto* group = Get<CanvasGroup>())
        group->alpha = MoveTowards(group->alpha, isRevealed ? 1 : 0, Time::GetUnscaledDelta() / FadeSeconds);
}

} // namespace Zorvan::Game
