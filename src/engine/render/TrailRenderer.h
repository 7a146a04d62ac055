#pragma once

#include <vector>

#include "engine/render/BandRenderer.h"

namespace Zorvan {

/// Draws a band along the way that its node has come. It starts at the node with the start width and color and ends at
/// the oldest point.
class TrailRenderer final : public BandRenderer {
    ZORVAN_CLASS(TrailRenderer, BandRenderer)
public:
    /// How many seconds a point of the way lasts.
    float time = 0.5f;
    /// Lets the trail follow the node. Otherwise what is there of it fades.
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
    /// The oldest first.
    std::vector<Point> points;
    /// How far it moves before the next point is taken down.
    float pointDistance = 0.1f;
};

} // namespace Zorvan
