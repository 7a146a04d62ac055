#pragma once

#include "engine/ui/UiRect.h"

namespace Zorvan {

/// What the children of its node show outside of its rectangle is neither drawn nor touched: the window of a list.
class ClipArea final : public Component {
    ZORVAN_CLASS(ClipArea, Component)
public:
    ClipArea() { UiRect::Of(GetNode()); }
};

} // namespace Zorvan
