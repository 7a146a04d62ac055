#include "service/ui/LongTouch.h"

#include "engine/core/Describe.h"
#include "engine/scene/Time.h"

namespace OstraCommon::UI {

using namespace Zorvan;

ZORVAN_FIELDS(LongTouch, touchSeconds);

void HoldDetector::OnPointerPress(const PointerEvent&) {
    touching.Stop();
    StartRoutine(touching, Hold());
}

Routine HoldDetector::Hold() {
    longTouched = false;
    for (float elapsed = 0; elapsed <= GetHoldSeconds() || !onLongTouch; elapsed += Time::GetUnscaledDelta())
        co_await NextFrame();
    longTouched = true;
    onLongTouch(true);
}

void HoldDetector::OnPointerRelease(const PointerEvent&) {
    if (longTouched && onLongTouch) onLongTouch(false);
    touching.Stop();
    touching.Reset();
}

} // namespace OstraCommon::UI
