/*
 * Lets the scroll view move the content freely and then pulls it back to the circle's edge.
 */
#include "framework/widgets/ScrollCircle.h"

#include "engine/core/Describe.h"

namespace Zorvan::Runtime {

ZORVAN_FIELDS(ScrollCircle, scrollRadius);

void ScrollCircle::OnStart() {
    if (scrollRadius < 0.01f) scrollRadius = UiRect::Of(GetNode()).GetSizeDelta().x / 2;
}

void ScrollCircle::OnDrag(const PointerEvent& event) {
    ScrollView::OnDrag(event);
    const Vec2 position = content->GetAnchoredPosition();
    // With a radius of 50, the position (60, 80) has length 100 and becomes (30, 40).
    if (Length(position) > scrollRadius) content->SetAnchoredPosition(Normalized(position) * scrollRadius);
}

} // namespace Zorvan::Runtime
