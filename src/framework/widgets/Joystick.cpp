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
ZORVAN_DESCRIBE(ScrollCircle) { type.Field("scrollRadius", &ScrollCircle::scrollRadius); }

void Joystick::OnCreate() { Get<ScrollCircle>()->SetRadius(stickMoveRadius); }

void Joystick::OnPointerClick(const PointerEvent& event) {
    clickPosition = event.position;
    onClick.Invoke(Vec3(clickPosition, 0));
}

void Joystick::OnDrag(const PointerEvent&) {
    if (stick) onDrag.Invoke(Normalized(stick->GetLocalPosition()));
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
