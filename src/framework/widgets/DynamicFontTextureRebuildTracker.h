#pragma once

#include "framework/actors/ActorComponent.h"

namespace Zorvan::Runtime {

/// Has no function, because the textures of fonts are updated without it. The title screens have a field for it.
class DynamicFontTextureRebuildTracker : public ActorComponent {
    ZORVAN_CLASS(DynamicFontTextureRebuildTracker, ActorComponent)
};

} // namespace Zorvan::Runtime
