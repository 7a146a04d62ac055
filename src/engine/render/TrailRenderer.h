#pragma once

#include <vector>

#include "engine/render/BandRenderer.h"

namespace Zorvan {

/// Draws a band along the path that its node has taken. The band starts at the newest point of the path and ends
/// at the oldest one.
class TrailRenderer final : public BandRenderer {
    ZORVAN_CLASS(TrailRenderer, BandRenderer)
public:
    /// How long each point of the path stays, in seconds.
    float time = 0.5f;
    /// If false, no points are added, and the existing trail disappears with time.
    bool isEmitting = true;

    TrailRenderer() : BandRenderer(0.2f, 0, Color{1, 1, 1, 0}) {}

    int GetPointCount() const { return static_cast<int>(points.size()); }
    void Clear() { points.clear(); }

    void OnEnable() override;
    void OnLateFrame() override;
    void Paint(Painter& painter) override;
    Rect GetBounds() const override;

private:
    struct Point {
        Vec2 position = Vec2(0);
        double time = 0;
    };
    /// Sorted from the oldest to the newest.
    std::vector<Point> points;
    /// How far the node must move before the next point is added, in units.
    float pointDistance = 0.1f;
};

} // namespace Zorvan
