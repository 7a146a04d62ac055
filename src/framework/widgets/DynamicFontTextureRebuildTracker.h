#pragma once

#include "framework/actors/ActorComponent.h"

namespace Zorvan::Runtime {

/// Marks the title scene as the one that would watch the textures of fonts. They are rebuilt without its help.
class DynamicFontTextureRebuildTracker : public ActorComponent {
    ZORVAN_CLASS(DynamicFontTextureRebuildTracker, ActorComponent)
};

} // namespace Zorvan::Runtime
