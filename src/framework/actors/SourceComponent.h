#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"

namespace Zorvan::Runtime {

/// The base of components that only contain data from content files, which other components read.
class SourceComponent : public Component {
    ZORVAN_CLASS(SourceComponent, Component)
};

using SourceComponentEvent = Event<SourceComponent*>;

} // namespace Zorvan::Runtime
