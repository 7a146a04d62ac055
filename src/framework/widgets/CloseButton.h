#pragma once

#include "engine/scene/Component.h"

namespace Zorvan::Runtime {

/// Marks a button that closes something.
class CloseButton : public Component {
    ZORVAN_CLASS(CloseButton, Component)
};

} // namespace Zorvan::Runtime
