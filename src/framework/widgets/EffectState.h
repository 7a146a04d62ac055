#pragma once

namespace Zorvan::Runtime {

/// The phases of an element on the screen that appears, stays and fades out.
enum class EffectState { none, appear, idle, fade };

} // namespace Zorvan::Runtime
