#pragma once

#include "engine/ui/ScrollView.h"

namespace Zorvan::Runtime {

/// A scroll view whose content stays inside a circle.
class ScrollCircle : public ScrollView {
    ZORVAN_CLASS(ScrollCircle, ScrollView)
public:
    /// The radius of the circle. If it is 0 in the first frame it becomes half the width of the view's rectangle.
    float scrollRadius = 0;

    void OnStart() override;
    void OnDrag(const PointerEvent& event) override;
};

} // namespace Zorvan::Runtime
