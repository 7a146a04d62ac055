#pragma once

#include "framework/widgets/Widget.h"

namespace Zorvan {
class Scrollbar;
}

namespace Zorvan::Runtime {

/// Shows an arrow at each end of a list while it can be scrolled in that direction. Each time the list appears, scrolls
/// it to its top or left end.
class ScrollSideArrow : public Widget {
    ZORVAN_CLASS(ScrollSideArrow, Widget)
public:
    void OnCreate() override;
    void OnEnable() override;
    void OnFrame() override { Refresh(); }
    void Refresh() override;

private:
    Ptr<Scrollbar> scrollbar; ///< The scrollbar on the same node, unless content has set another one.
    Ptr<Node> beginArrow, endArrow;

    float GetInitialValue() const;
    void ShowArrows(bool begin, bool end);
};

} // namespace Zorvan::Runtime
