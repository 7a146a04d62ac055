#include "framework/widgets/Joystick.h"

#include "engine/core/Describe.h"

namespace Zorvan::Runtime {

ZORVAN_DESCRIBE(Joystick) {
    type.Field("_stick", &Joystick::stick);
    type.Field("_stickMoveRadius", &Joystick::stickMoveRadius);
    type.Field("_onClick", &Joystick::onClick);
    type.Field("_onDragBegin", &Joystick::onDragBegin);
    type.Field("_onDrag", &Joystick::onDrag);
    type.Field("_onDragEnd", &Joystick::onDragEnd);
}
ZORVAN_FIELDS(ScrollCircle, scrollRadius);

void Joystick::OnCreate() { Ptr(Get<ScrollCircle>())->SetRadius(stickMoveRadius); }

void Joystick::OnPointerClick(const PointerEvent& event) {
    clickPosition = event.position;
    onClick.Invoke(Vec3(clickPosition, 0));
}

void Joystick::OnDrag(const PointerEvent&) {
    // Seen from the middle of the circle, wherever the pivot of that lies.
    if (stick) onDrag.Invoke(Vec3(Normalized(UiRect::Of(*stick).GetAnchoredPosition()), 0));
}

void ScrollCircle::OnStart() {
    if (scrollRadius < 0.01f) scrollRadius = UiRect::Of(GetNode()).GetSizeDelta().x / 2;
}

void ScrollCircle::OnDrag(const PointerEvent& event) {
    ScrollView::OnDrag(event);
    const Vec2 position = GetContent()->GetAnchoredPosition();
    if (Length(position) > scrollRadius) GetContent()->SetAnchoredPosition(Normalized(position) * scrollRadius);
}

} // namespace Zorvan::Runtime
