#include "engine/ui/CanvasScaler.h"

#include "engine/core/Describe.h"

namespace Zorvan {

ZORVAN_DESCRIBE(CanvasScaler) {
    type.Field("referenceSize", &CanvasScaler::referenceSize);
    type.Field("match", &CanvasScaler::match);
}

float CanvasScaler::FindScale(Vec2 screenSize) const {
    // Halfway between twice as wide and half as high lies no change at all, hence the logarithms.
    const Vec2 scale = screenSize / referenceSize;
    return std::exp2(Lerp(std::log2(scale.x), std::log2(scale.y), match));
}

} // namespace Zorvan
