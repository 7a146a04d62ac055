#pragma once

#include "engine/ui/UiRect.h"

namespace Zorvan {

/// Hides everything below its node that is outside of the node's rectangle. Hidden parts cannot be clicked. Used for
/// scrolling lists.
class ClipArea final : public Component {
    ZORVAN_CLASS(ClipArea, Component)
public:
    ClipArea() { UiRect::Of(GetNode()); }
};

} // namespace Zorvan
