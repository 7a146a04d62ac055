#include "service/ui/ToastSlide.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/Time.h"
#include "engine/ui/Screen.h"
#include "engine/ui/UiRect.h"

namespace OstraCommon::UI {

using namespace Zorvan;

Routine ToastSlide::Run(UiRect& rect, float holdSeconds) const {
    const float start = rect.GetAnchoredPosition().y;
    co_await MoveTo(rect, FindRestingHeight());
    co_await RealSeconds(holdSeconds);
    co_await MoveTo(rect, start);
}

float ToastSlide::FindRestingHeight() const {
    if (Screen::GetOrientation() != ScreenOrientation::Portrait) return 0;
    const Rect safe = Screen::GetSafeArea();
    const float halfNotch = std::abs((Screen::GetSize().y - (safe.y + safe.height)) * 0.5f);
    return halfNotch < 0.00001f ? 0 : -notchClearance * halfNotch;
}

Routine ToastSlide::MoveTo(UiRect& rect, float height) const {
    constexpr float MovingSeconds = 0.25f;
    const float from = rect.GetAnchoredPosition().y;
    for (float elapsed = 0; elapsed <= MovingSeconds;) {
        co_await EndOfFrame();
        elapsed += Time::GetUnscaledDelta();
        const float share = std::min(elapsed / MovingSeconds, 1.0f);
        rect.SetAnchoredPosition({0, step(from, height, rect.GetAnchoredPosition().y, share)});
    }
    rect.SetAnchoredPosition({0, height});
}

} // namespace OstraCommon::UI
