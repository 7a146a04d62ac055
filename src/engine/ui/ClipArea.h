#pragma once

#include "engine/ui/UiRect.h"

namespace Zorvan {

/// Hides all parts of its node's descendants that are outside of the node's rectangle. Hidden parts cannot be clicked.
/// Used for scrolling lists.
class ClipArea final : public Component {
    ZORVAN_CLASS(ClipArea, Component)
public:
    ClipArea() { UiRect::Of(GetNode()); }
};

} // namespace Zorvan
