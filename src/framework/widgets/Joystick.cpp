#include "framework/widgets/Joystick.h"

#include "engine/core/Describe.h"
#include "framework/widgets/ScrollCircle.h"

namespace Zorvan::Runtime {

ZORVAN_FIELDS(Joystick, stick, stickMoveRadius, onClick, onDragBegin, onDrag, onDragEnd);

void Joystick::OnCreate() { Ptr(Get<ScrollCircle>())->scrollRadius = stickMoveRadius; }

void Joystick::OnPointerClick(const PointerEvent& event) {
    clickPosition = event.position;
    onClick.Invoke(Vec3(clickPosition, 0));
}

void Joystick::OnDrag(const PointerEvent&) {
    // The anchored position is relative to the center of the circle, regardless of the circle's pivot.
    if (stick) onDrag.Invoke(Vec3(Normalized(UiRect::Of(*stick).GetAnchoredPosition()), 0));
}

} // namespace Zorvan::Runtime
