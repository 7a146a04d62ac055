#pragma once

#include "engine/core/Math.h"

namespace Zorvan::Runtime::ColorExtention {

/// Returns how bright a color looks, from 0 to 1.
constexpr float Luminance(const Color& color) { return 0.2126f * color.r + 0.7152f * color.g + 0.0722f * color.b; }

} // namespace Zorvan::Runtime::ColorExtention
