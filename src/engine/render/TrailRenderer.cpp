/*
 * Records the path of the node in OnLateFrame and rebuilds the band from it in Paint. Points are
 * added at the end and expire at the front, so the list stays sorted by time.
 */
#include "engine/render/TrailRenderer.h"

#include "engine/core/Describe.h"
#include "engine/scene/Time.h"

namespace Zorvan {

ZORVAN_DESCRIBE(TrailRenderer) {
    ZORVAN_OPTIONAL(time, pointDistance);
    type.Field("emitting", &TrailRenderer::isEmitting);
}

void TrailRenderer::OnEnable() {
    Renderer::OnEnable();
    Clear(); // an object that comes out of a pool must not show its old trail
}

void TrailRenderer::OnLateFrame() {
    const double oldest = Time::GetNow() - time;
    const auto alive =
        std::find_if(points.begin(), points.end(), [&](const Point& point) { return point.time > oldest; });
    points.erase(points.begin(), alive);
    // Comes after the removal, so that a trail that no longer grows still disappears.
    if (!isEmitting) return;
    const Vec2 position(GetNode().GetPosition());
    if (points.empty() || Length(position - points.back().position) >= pointDistance)
        points.push_back({position, Time::GetNow()});
}

void TrailRenderer::Paint(Painter& painter) {
    const auto add = [&](Vec2 position, double pointTime) {
        // Passes the age as a fraction of the lifetime: 0.2 seconds of 0.5 give 0.4. A lifetime of
        // 0 counts as fully aged, which avoids a division by zero.
        AddPoint(position, time > 0 ? Clamp01(static_cast<float>(Time::GetNow() - pointTime) / time) : 1);
    };
    // Connects the band to the node, which may have moved less than pointDistance since the last
    // stored point.
    if (isEmitting) add(Vec2(GetNode().GetPosition()), Time::GetNow());
    for (auto point = points.rbegin(); point != points.rend(); ++point) add(point->position, point->time);
    PaintBand(painter);
}

Rect TrailRenderer::GetBounds() const {
    if (points.empty()) return Nowhere;
    Vec2 low(GetNode().GetPosition()), high = low;
    for (const Point& point : points) {
        low = glm::min(low, point.position);
        high = glm::max(high, point.position);
    }
    return GetBandBounds(low, high);
}

} // namespace Zorvan
