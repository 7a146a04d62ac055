/*
 * Turns a list of points into a band, handing BandRenderer each point in world coordinates
 * together with its share of the line's length.
 */
#include "engine/render/LineRenderer.h"

#include "engine/core/Describe.h"

namespace Zorvan {

ZORVAN_DESCRIBE(LineRenderer) {
    ZORVAN_OPTIONAL(points);
    type.Field("inWorld", &LineRenderer::isInWorld);
}

Vec2 LineRenderer::GetWorldPoint(std::size_t index) const {
    return Vec2(isInWorld ? points[index] : GetNode().ToWorldPoint(points[index]));
}

void LineRenderer::Paint(Painter& painter) {
    float length = 0, done = 0;
    for (std::size_t i = 1; i < points.size(); ++i) length += Length(GetWorldPoint(i) - GetWorldPoint(i - 1));
    for (std::size_t i = 0; i < points.size(); ++i) {
        if (i > 0) done += Length(GetWorldPoint(i) - GetWorldPoint(i - 1));
        // Points at 0, 1 and 4 on a straight line get 0, 0.25 and 1. If all points coincide, the
        // length is 0 and the division is skipped.
        AddPoint(GetWorldPoint(i), length > 0 ? done / length : 0);
    }
    PaintBand(painter);
}

Rect LineRenderer::GetBounds() const {
    if (points.size() < 2) return Nowhere;
    Vec2 low = GetWorldPoint(0), high = low;
    for (std::size_t i = 1; i < points.size(); ++i) {
        low = glm::min(low, GetWorldPoint(i));
        high = glm::max(high, GetWorldPoint(i));
    }
    return GetBandBounds(low, high);
}

} // namespace Zorvan
