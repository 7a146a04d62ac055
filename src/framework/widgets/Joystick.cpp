#include "framework/widgets/Joystick.h"

#include "engine/core/Describe.h"
#include "framework/widgets/ScrollCircle.h"

namespace Zorvan::Runtime {

ZORVAN_DESCRIBE(Joystick) {
    type.Field("_stick", &Joystick::stick);
    type.Field("_stickMoveRadius", &Joystick::stickMoveRadius);
    type.Field("_onClick", &Joystick::onClick);
    type.Field("_onDragBegin", &Joystick::onDragBegin);
    type.Field("_onDrag", &Joystick::onDrag);
    type.Field("_onDragEnd", &Joystick::onDragEnd);
}

void Joystick::OnCreate() { Ptr(Get<ScrollCircle>())->scrollRadius = stickMoveRadius; }

void Joystick::OnPointerClick(const PointerEvent& event) {
    clickPosition = event.position;
    onClick.Invoke(Vec3(clickPosition, 0));
}

void Joystick::OnDrag(const PointerEvent&) {
    // The anchored position is seen from the middle of the circle, wherever the pivot of that lies.
    if (stick) onDrag.Invoke(Vec3(Normalized(UiRect::Of(*stick).GetAnchoredPosition()), 0));
}

} // namespace Zorvan::Runtime
