#pragma once

#include "framework/actors/ActorComponent.h"

namespace Zorvan::Runtime {

/// How far something is that appears, stays and fades.
enum class EffectState { none, appear, idle, fade };

/// A mark in the title scene; pages of letters are rebuilt without its help.
class DynamicFontTextureRebuildTracker : public ActorComponent {
    ZORVAN_CLASS(DynamicFontTextureRebuildTracker, ActorComponent)
};

} // namespace Zorvan::Runtime
