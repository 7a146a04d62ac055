/*
 * Derives one scale for both axes from the ratios of the screen size to the reference size.
 */
#include "engine/ui/CanvasScaler.h"

#include <algorithm>

#include "engine/core/Describe.h"

namespace Zorvan {

ZORVAN_FIELDS(CanvasScaler, referenceSize, matchWidthOrHeight);

float CanvasScaler::FindScale(Vec2 screenSize) const {
    const Vec2 scale = screenSize / referenceSize;
    if (!matchWidthOrHeight) return std::min(scale.x, scale.y);
    // For ratios of 2 and 1, the value 0.5 gives about 1.41, while the smaller ratio would be 1.
    return std::pow(scale.x, 1 - *matchWidthOrHeight) * std::pow(scale.y, *matchWidthOrHeight);
}

} // namespace Zorvan
