/*
 * Reads the scrollbar in each frame and switches the two arrows to match its size and value.
 */
#include "framework/widgets/ScrollSideArrow.h"

#include "engine/core/Describe.h"
#include "engine/ui/Scrollbar.h"
#include "framework/timers/ComponentExtension.h"

namespace Zorvan::Runtime {

ZORVAN_FIELDS(ScrollSideArrow, scrollbar, beginArrow, endArrow);

void ScrollSideArrow::OnCreate() {
    if (!scrollbar) scrollbar = Get<Scrollbar>();
    ShowArrows(false, false);
}

void ScrollSideArrow::OnEnable() {
    // The value is set before Refresh, so that the arrows already match the starting position.
    if (scrollbar) scrollbar->SetValue(GetInitialValue());
    Refresh();
}

float ScrollSideArrow::GetInitialValue() const { return IsVertical(scrollbar->GetDirection()) ? 1 : 0; }

void ScrollSideArrow::Refresh() {
    if (!scrollbar) return;
    const bool isScrollable = scrollbar->GetHandleSize() < 0.99f;
    // beginArrow belongs to the end with value 1 and endArrow to the end with value 0. At 0.5 both
    // are shown, at 1 only endArrow.
    ShowArrows(isScrollable && scrollbar->GetValue() < 1, isScrollable && scrollbar->GetValue() > 0);
}

void ScrollSideArrow::ShowArrows(bool begin, bool end) {
    ComponentExtension::ActiveObject(*beginArrow, begin);
    ComponentExtension::ActiveObject(*endArrow, end);
}

} // namespace Zorvan::Runtime
