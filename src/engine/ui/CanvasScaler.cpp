#include "engine/ui/CanvasScaler.h"

#include <algorithm>

#include "engine/core/Describe.h"

namespace Zorvan {

ZORVAN_FIELDS(CanvasScaler, referenceSize);

float CanvasScaler::FindScale(Vec2 screenSize) const {
    const Vec2 scale = screenSize / referenceSize;
    return std::min(scale.x, scale.y);
}

} // namespace Zorvan
