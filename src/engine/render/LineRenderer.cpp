#include "engine/render/LineRenderer.h"

#include "engine/core/Describe.h"
#include "engine/render/Ribbon.h"

namespace Zorvan {

ZORVAN_DESCRIBE(LineRenderer) {
    type.Field("points", &LineRenderer::points);
    type.Field("startWidth", &LineRenderer::startWidth);
    type.Field("endWidth", &LineRenderer::endWidth);
    type.Field("startColor", &LineRenderer::startColor);
    type.Field("endColor", &LineRenderer::endColor);
    type.Field("inWorld", &LineRenderer::isInWorld);
}

Vec2 LineRenderer::GetWorldPoint(std::size_t index) const {
    return Vec2(isInWorld ? points[index] : GetNode().ToWorldPoint(points[index]));
}

void LineRenderer::Paint(Painter& painter) {
    static Ribbon ribbon;
    ribbon.Clear();
    float length = 0, done = 0;
    for (std::size_t i = 1; i < points.size(); ++i) length += Length(GetWorldPoint(i) - GetWorldPoint(i - 1));
    for (std::size_t i = 0; i < points.size(); ++i) {
        if (i > 0) done += Length(GetWorldPoint(i) - GetWorldPoint(i - 1));
        const float share = length > 0 ? done / length : 0;
        ribbon.Add({GetWorldPoint(i), share, Lerp(startWidth, endWidth, share), Lerp(startColor, endColor, share)});
    }
    ribbon.Paint(painter, GetMaterialInUse());
}

Rect LineRenderer::GetBounds() const {
    if (points.size() < 2) return Nowhere;
    Vec2 low = GetWorldPoint(0), high = low;
    for (std::size_t i = 1; i < points.size(); ++i) {
        low = glm::min(low, GetWorldPoint(i));
        high = glm::max(high, GetWorldPoint(i));
    }
    return Ribbon::BoundsOf(low, high, std::max(startWidth, endWidth));
}

} // namespace Zorvan
