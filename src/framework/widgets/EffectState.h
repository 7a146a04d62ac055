#pragma once

namespace Zorvan::Runtime {

/// The phases of something on the screen that appears, stays and fades.
enum class EffectState { none, appear, idle, fade };

} // namespace Zorvan::Runtime
